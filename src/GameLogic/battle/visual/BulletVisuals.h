// What is seen of the four kinds of bullet: flying ones, rays, chains of lightning, and areas that stay.
#pragma once

namespace TzGame {

// Enters them into the factory of visuals; once a run.
void RegBulletVisuals();

}  // namespace TzGame
