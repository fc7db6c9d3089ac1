/*
 * Builds rotations from angles, axes or directions, and applies them to vectors. A direction
 * becomes three axes in LookAt, which CreateFromMatrix turns into a quaternion; turning one
 * direction towards another makes two such quaternions, blends them and applies the blend to the
 * forward axis. The formulas expect unit quaternions and do not normalize their input.
 */
#include "QorFixLib/TSQuaternion.h"

namespace BattleCore {

// The two directions must not be parallel: their cross product would be zero, and with it the
// right and up rows.
TSMatrix TSMatrix::LookAt(const TSVector& forward, const TSVector& upwards) {
  const TSVector ahead = forward.normalized();
  const TSVector right = TSVector::Cross(upwards, ahead).normalized();
  // No normalizing is needed here, since ahead and right are perpendicular unit vectors.
  const TSVector up = TSVector::Cross(ahead, right);
  return {right.x, right.y, right.z, up.x, up.y, up.z, ahead.x, ahead.y, ahead.z};
}

TSQuaternion TSQuaternion::Euler(FP x, FP y, FP z) {
  // The arguments change places: x is the pitch, y the yaw and z the roll. Euler(0, 90, 0) is thus
  // a pure yaw, with y and w both about 0.7071.
  return CreateFromYawPitchRoll(y * FP::Deg2Rad, x * FP::Deg2Rad, z * FP::Deg2Rad);
}

TSQuaternion TSQuaternion::CreateFromYawPitchRoll(FP yaw, FP pitch, FP roll) {
  const FP sinRoll = FP::Sin(roll * FP::Half);
  const FP cosRoll = FP::Cos(roll * FP::Half);
  const FP sinPitch = FP::Sin(pitch * FP::Half);
  const FP cosPitch = FP::Cos(pitch * FP::Half);
  const FP sinYaw = FP::Sin(yaw * FP::Half);
  const FP cosYaw = FP::Cos(yaw * FP::Half);
  // This is the product yaw * pitch * roll written out, so a vector is rolled about z first, then
  // pitched about x, then yawed about y.
  return {(cosYaw * sinPitch) * cosRoll + (sinYaw * cosPitch) * sinRoll,
          (sinYaw * cosPitch) * cosRoll - (cosYaw * sinPitch) * sinRoll,
          (cosYaw * cosPitch) * sinRoll - (sinYaw * sinPitch) * cosRoll,
          (cosYaw * cosPitch) * cosRoll + (sinYaw * sinPitch) * sinRoll};
}

TSQuaternion TSQuaternion::CreateFromMatrix(const TSMatrix& m) {
  const FP trace = m.M11 + m.M22 + m.M33;
  // For a rotation, the trace plus 1 is four times the square of w. A positive trace therefore
  // keeps root above 1, and the division below stays well away from zero.
  if (trace > 0) {
    const FP root = FP::Sqrt(trace + 1);
    const FP scale = FP::Half / root;
    return {(m.M23 - m.M32) * scale, (m.M31 - m.M13) * scale, (m.M12 - m.M21) * scale, root * FP::Half};
  }
  // With w small, the largest diagonal entry picks the largest of x, y and z to divide by. A half
  // turn about y has the diagonal (-1, 1, -1): the M22 case gets a root of 2 and returns (0, 1, 0,
  // 0).
  if (m.M11 >= m.M22 && m.M11 >= m.M33) {
    const FP root = FP::Sqrt(1 + m.M11 - m.M22 - m.M33);
    const FP scale = FP::Half / root;
    return {root * FP::Half, (m.M12 + m.M21) * scale, (m.M13 + m.M31) * scale, (m.M23 - m.M32) * scale};
  }
  if (m.M22 > m.M33) {
    const FP root = FP::Sqrt(1 + m.M22 - m.M11 - m.M33);
    const FP scale = FP::Half / root;
    return {(m.M21 + m.M12) * scale, root * FP::Half, (m.M32 + m.M23) * scale, (m.M31 - m.M13) * scale};
  }
  const FP root = FP::Sqrt(1 + m.M33 - m.M11 - m.M22);
  const FP scale = FP::Half / root;
  return {(m.M31 + m.M13) * scale, (m.M32 + m.M23) * scale, root * FP::Half, (m.M12 - m.M21) * scale};
}

TSQuaternion TSQuaternion::LookRotation(const TSVector& forward) {
  return CreateFromMatrix(TSMatrix::LookAt(forward, TSVector::up));
}

TSQuaternion TSQuaternion::RotateTowards(const TSQuaternion& from, TSQuaternion to, FP maxDegreesDelta) {
  const FP dot = Dot(from, to);
  // A quaternion and its negation are the same rotation. Flipping the sign picks the shorter way
  // round, so the result may be the negated target.
  if (dot < 0) to = Multiply(to, -1);
  // The dot product of two unit quaternions is the cosine of half the angle between the rotations,
  // hence the doubling below.
  const FP halfAngle = FP::Acos(FP::Abs(dot));
  const FP angle = halfAngle * 2;
  const FP maxAngle = maxDegreesDelta * FP::Deg2Rad;
  // For a limit of zero or more, this also catches equal rotations, whose zero angle would
  // otherwise be a divisor twice below.
  if (maxAngle >= angle) return to;

  const FP share = maxAngle / angle;
  // The sine weights keep the blend at unit length and the turn even. For a 90 degree turn limited
  // to 30, share is 1/3 and the weights are sin 30 and sin 15, both divided by sin 45 at the end.
  const TSQuaternion blend =
      Multiply(from, FP::Sin((1 - share) * halfAngle)) + Multiply(to, FP::Sin(share * halfAngle));
  return Multiply(blend, FP::One / FP::Sin(halfAngle));
}

// The order matters: (a * b) * v turns v by b first and then by a.
TSQuaternion operator*(const TSQuaternion& a, const TSQuaternion& b) {
  const TSVector axisA{a.x, a.y, a.z};
  const TSVector axisB{b.x, b.y, b.z};
  const TSVector axis = axisA * b.w + axisB * a.w + TSVector::Cross(axisA, axisB);
  return {axis.x, axis.y, axis.z, a.w * b.w - TSVector::Dot(axisA, axisB)};
}

// Expands the quaternion into its rotation matrix, row by row. There is no division by the length,
// so q must be a unit quaternion.
TSVector operator*(const TSQuaternion& q, const TSVector& v) {
  const TSVector twice = TSVector{q.x, q.y, q.z} * 2;
  const FP xx = q.x * twice.x, yy = q.y * twice.y, zz = q.z * twice.z;
  const FP xy = q.x * twice.y, xz = q.x * twice.z, yz = q.y * twice.z;
  const FP wx = q.w * twice.x, wy = q.w * twice.y, wz = q.w * twice.z;
  return {(1 - (yy + zz)) * v.x + (xy - wz) * v.y + (xz + wy) * v.z,
          (xy + wz) * v.x + (1 - (xx + zz)) * v.y + (yz - wx) * v.z,
          (xz - wy) * v.x + (yz + wx) * v.y + (1 - (xx + yy)) * v.z};
}

// The lengths of both vectors drop out, because LookRotation normalizes them. Applying the blend
// to the forward axis gives back a plain direction.
TSVector TSVector::RotateTowards(const TSVector& from, const TSVector& to, FP maxDegree) {
  return TSQuaternion::RotateTowards(TSQuaternion::LookRotation(from), TSQuaternion::LookRotation(to), maxDegree) *
         forward;
}

}  // namespace BattleCore
