/*
 * Covers a new map with a picture, an animation and a line of text until two reports have come in,
 * one on the vehicles and one on the areas. They arrive through the app function CheckMapState,
 * together or one by one in either order, since what is known is kept between calls. When both are
 * true the cover stops listening, fades out and then draws nothing. The cached value of the same
 * name is false from the mounting until that moment.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { Animated, Image, StyleSheet, type ImageSourcePropType } from 'react-native';
import { GetScreenSize } from '../../OvRNLibrary/src/common/style/screen';
import { OvText } from '../../OvRNLibrary/src/common/text/OvText';
import { answerWhileMounted } from '../foundation/appFunctions';
import { APP_COLOR } from '../foundation/looks/colors';
import { APP_IMAGES } from '../foundation/looks/images';
import { GetScriptData } from '../foundation/scriptDocument';
import { SetLocalCacheValue } from '../foundation/stored/records';
import { isValidObject } from '../foundation/values';
import { Lottie } from '../platform/lottie';
import MAP_LOADING from '../res/animations/mapLoading.json';

type Report = Partial<Record<'loadedAllMarker' | 'loadedServiceArea', boolean>>;

export const loadingCommands = (take: (report?: Report) => void) => ({ CheckMapState: take });

/** Lies over a new map until both vehicles and areas have been reported. The map below can be used already. */
export function MapScreenLoadingView(): ReactNode {
  const [isShown, setShown] = useState(true);
  const [opacity] = useState(() => new Animated.Value(1));

  useEffect(() => {
    SetLocalCacheValue('CheckMapState', false);
    // Kept in the closure of the effect and not in state, since half a report changes nothing on
    // screen.
    const known: Report = {};
    const take = ({ loadedAllMarker, loadedServiceArea }: Report = {}) => {
      if (isValidObject(loadedAllMarker)) known.loadedAllMarker = loadedAllMarker;
      if (isValidObject(loadedServiceArea)) known.loadedServiceArea = loadedServiceArea;
      if (!known.loadedAllMarker || !known.loadedServiceArea) return;
      SetLocalCacheValue('CheckMapState', true);
      // The const is set further down, so take may be called only after answerWhileMounted has
      // returned. Cleaning up the effect calls withdraw once more, so it has to bear a second
      // call.
      withdraw();
      Animated.timing(opacity, { toValue: 0, duration: 250, useNativeDriver: false }).start(() => setShown(false));
    };
    const withdraw = answerWhileMounted(loadingCommands(take));
    return withdraw;
  }, [opacity]);

  if (!isShown) return null;
  // On a screen 800 high the animation starts at 292 and, being 128 high, has its centre at 356,
  // which is 44 above the middle. The text then ends 200 above the bottom.
  const { height } = GetScreenSize();
  return (
    <Animated.View style={[styles.cover, { opacity }]}>
      <Image
        source={APP_IMAGES.MAP_LOADING_VIEW_BACKGROUND as ImageSourcePropType}
        resizeMode="cover"
        style={styles.ground}
      />
      <Lottie source={MAP_LOADING} autoPlay resizeMode="cover" style={[styles.animation, { top: height / 2 - 108 }]} />
      <OvText style={[styles.text, { bottom: height / 4 }]}>
        {GetScriptData<string>('MAP_INFO', 'loading_text') || '지도에서 키보들을 불러오고있어요'}
      </OvText>
    </Animated.View>
  );
}

/** Of the picture, for as long as that is on its way. */
const GROUND = '#0A8243';

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', backgroundColor: GROUND, pointerEvents: 'none' },
  ground: { position: 'absolute', width: '100%', height: '100%' },
  // iPhones draw what lies beyond the edges as well.
  animation: { position: 'absolute', width: 128, height: 128, overflow: 'hidden' },
  text: { position: 'absolute', left: 16, right: 16, textAlign: 'center', color: APP_COLOR.KIVOTER.WHITE },
});
