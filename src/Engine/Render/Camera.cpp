/*
 * Keeps the list of enabled cameras and converts between world space, camera space and the pixels
 * of a camera's target. View gives the camera's own space, and PixelsPerMetre scales it to pixels
 * in both directions, so WorldToScreenPoint and ScreenToWorldPoint undo each other wherever that
 * scale isn't zero. OnEnabled and OnDisabled maintain the list from which All and Main choose.
 */
#include "Engine/Render/Camera.h"

#include <algorithm>

#include "Engine/Render/RenderTexture.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Ui/Screen.h"

namespace Engine {
namespace {

std::vector<Camera*>& EnabledCameras() {
  static auto& cameras = *new std::vector<Camera*>;
  return cameras;
}

}  // namespace

std::vector<Camera*> Camera::All() {
  std::vector<Camera*> cameras = EnabledCameras();
  // Sorts a copy, so the list itself stays in the order of enabling, which also decides between
  // equal depths.
  std::ranges::stable_sort(cameras, {}, &Camera::depth);
  return cameras;
}

Camera* Camera::Main() {
  Camera* first = nullptr;
  for (Camera* camera : EnabledCameras()) {
    const bool showsScene = !camera->seesWindows && camera->cullingMask != 0;
    // The strict comparison leaves a tie to the camera enabled first, in agreement with All.
    if (showsScene && (!first || camera->depth < first->depth)) first = camera;
  }
  return first;
}

Camera& Camera::OfInterface() {
  static Camera& camera = SceneObject::CreateTemplate("UICamera").Add<Camera>();
  camera.seesWindows = true;
  // Set at each call, since the screen's size may change. Half the screen's height makes one unit
  // one pixel: at 800 pixels the size is 400, and 800 / 2 / 400 is 1.
  camera.orthographicSize = Screen::Size().y / 2;
  return camera;
}

Vector2 Camera::PixelSize() const { return targetTexture ? targetTexture->Size() : Screen::Size(); }

Affine Camera::View() const { return Affine::From(GetTransform().Position(), GetTransform().Rotation()).Inverse(); }

Matrix Camera::WorldToCameraMatrix() const { return Matrix::From(Affine{.z = {0, 0, -1}} * View()); }

Matrix Camera::ProjectionMatrix() const {
  if (!orthographic) return Matrix::Perspective(fieldOfView, Aspect(), nearClipPlane, farClipPlane);
  return Matrix::Orthographic({orthographicSize * Aspect(), orthographicSize}, nearClipPlane, farClipPlane);
}

float Camera::PixelsPerMetre(float distance) const {
  // With 60 degrees at distance 10 this is about 5.77, so a target 1080 pixels high has about 94
  // pixels to the metre.
  const float halfHeight = orthographic ? orthographicSize : distance * std::tan(fieldOfView * kRadiansPerDegree / 2);
  // A perspective view has no height at the camera itself; zero stands for that and spares the
  // division.
  return halfHeight == 0 ? 0 : PixelSize().y / 2 / halfHeight;
}

Vector3 Camera::WorldToScreenPoint(Vector3 worldPoint) const {
  const Vector3 seen = View().Point(worldPoint);
  const Vector2 pixel = seen.XY() * PixelsPerMetre(seen.z) + PixelSize() / 2;
  // The z tells points behind the camera, where it is negative, from those in front.
  return {pixel.x, pixel.y, seen.z};
}

Vector3 Camera::ScreenToWorldPoint(Vector3 screenPoint) const {
  const float scale = PixelsPerMetre(screenPoint.z);
  // Without a scale the pixel says nothing about the place, so the result lies on the camera's
  // axis.
  const Vector2 seen = scale == 0 ? Vector2() : (screenPoint.XY() - PixelSize() / 2) / scale;
  return View().Inverse().Point({seen.x, seen.y, screenPoint.z});
}

void Camera::ListFields(Fields& fields) {
  fields("orthographic", orthographic);
  fields("size", orthographicSize);
  fields("fieldOfView", fieldOfView);
  fields("near", nearClipPlane);
  fields("far", farClipPlane);
  fields("depth", depth);
  fields("cullingMask", cullingMask);
  fields("clearColor", clearColor);
  fields("lean", lean);
  fields("line", line);
  fields("seesWindows", seesWindows);
}

void Camera::OnEnabled() { EnabledCameras().push_back(this); }

void Camera::OnDisabled() { std::erase(EnabledCameras(), this); }

}  // namespace Engine
