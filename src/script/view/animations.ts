/** The packaged animations, by the names that scripts use. */
const ANIMATIONS: Record<string, () => object> = {
  levelUp: () => require('../../res/animations/levelUp.json'),
  loadingDots: () => require('../../res/animations/loadingDots.json'),
  mapButton: () => require('../../res/animations/mapButton.json'),
  mapLoading: () => require('../../res/animations/mapLoading.json'),
  pausing: () => require('../../res/animations/pausing.json'),
  rideEnding: () => require('../../res/animations/rideEnding.json'),
};

export function packagedAnimation(name: string): object | undefined {
  return Object.hasOwn(ANIMATIONS, name) ? ANIMATIONS[name]() : undefined;
}
