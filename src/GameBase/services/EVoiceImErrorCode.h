// The result codes of the voice SDK.
#pragma once

#include "QorProtoBase/NamedEnum.h"

namespace TzGame {

// AudioSpeechResult::errorcode carries one of these numbers as a plain int. Names without a value
// count on from the one before, in four runs: 0 to 66 (EngineNotInit is 1, ChannelMemberOverflow
// 66), 1000 and 1001, 2000 to 2030 for the PTT_ names (PTT_Fail is 2001, PTT_RecognizeFailed
// 2030), and Fail alone at 10000. A name added or removed inside a run shifts every later one in
// it, and codes from the SDK would then be read as the wrong error. Similar names are separate
// codes: FileNotExist is 12, but PTT_FileNotExist is 2008.
NAMED_ENUM(EVoiceImErrorCode, int, Success = 0, EngineNotInit, NotLogin, ParamInvalid, TimeOut, StatusError, SDKInvalid,
           AlreadyLogin, ServerError, NetError, LoginSessionError, NotStartUp, FileNotExist, SendFileError,
           UploadFailed, UsernamePasswordError, UserStatusError, MessageTooLong, ReceiverTooLong, InvalidChatType,
           InvalidReceiver, UnknowError, InvalidAppkey, ForbiddenSpeak, CreateFileFailed, UnsupportFormat,
           ReceiverEmpty, RoomIDTooLong, ContentInvalid, NoLocationAuthrize, UnknowLocation, Unsupport, NoAudioDevice,
           AudioDriver, DeviceStatusInvalid, ResolveFileError, ReadWriteFileError, NoLangCode, TranslateUnable,
           SpeechAccentInvalid, SpeechLanguageInvalid, HasIllegalText, AdvertisementMessage, AlreadyBlock, NotBlock,
           MessageBlocked, LocationTimeout, NotJoinRoom, LoginTokenInvalid, CreateDirectoryFailed, InitFailed,
           Disconnect, TheSameParam, QueryUserInfoFail, SetUserInfoFail, UpdateUserOnlineStateFail, NickNameTooLong,
           SignatureTooLong, NeedFriendVerify, BeRefuse, HasNotRegisterUserInfo, AlreadyFriend, NotFriend, NotBlack,
           PhotoUrlTooLong, PhotoSizeTooLarge, ChannelMemberOverflow, ALREADYFRIENDS = 1000, LoginInvalid,
           PTT_Start = 2000, PTT_Fail, PTT_DownloadFail, PTT_GetUploadTokenFail, PTT_UploadFail, PTT_NotSpeech,
           PTT_DeviceStatusError, PTT_IsSpeeching, PTT_FileNotExist, PTT_ReachMaxDuration, PTT_SpeechTooShort,
           PTT_StartAudioRecordFailed, PTT_SpeechTimeout, PTT_IsPlaying, PTT_NotStartPlay, PTT_CancelPlay,
           PTT_NotStartRecord, PTT_NotInit, PTT_InitFailed, PTT_Authorize, PTT_StartRecordFailed, PTT_StopRecordFailed,
           PTT_UnsupprtFormat, PTT_ResolveFileError, PTT_ReadWriteFileError, PTT_ConvertFileFailed, PTT_NoAudioDevice,
           PTT_NoDriver, PTT_StartPlayFailed, PTT_StopPlayFailed, PTT_RecognizeFailed, Fail = 10000);

}  // namespace TzGame
