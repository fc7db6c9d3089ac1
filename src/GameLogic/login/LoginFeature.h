// The way into the game: platform addresses, account, server directory and the login flow.
#pragma once

#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/login/AccountData.h"
#include "GameLogic/login/LoginSaveData.h"
#include "GameLogic/login/LoginSys.h"
#include "GameLogic/login/LoginUIController.h"
#include "GameLogic/login/PlatformConfigMgr.h"
#include "GameLogic/login/RoleName.h"
#include "GameLogic/login/WorldDirMgr.h"
