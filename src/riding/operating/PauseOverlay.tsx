import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LinearGradient } from 'expo-linear-gradient';
import Svg, { Circle } from 'react-native-svg';
import { GetTimerSeconds } from '../../../OvRNLibrary/src/common/timers/registry';
import { TimerText } from '../../../OvRNLibrary/src/common/timers/timeTexts';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { registerWhileMounted } from '../../foundation/appFunctions';
import { cleanUpAll } from '../../foundation/extension';
import { APP_COLOR } from '../../foundation/looks/colors';
import { systemWeights } from '../../foundation/looks/styles';
import { APP_TEXT } from '../../foundation/words/texts';
import { Lottie } from '../../platform/lottie';
import { packagedAnimation } from '../../script/view/animations';

/** An hour; then the lock ends the ride's patience. */
const LONGEST_PAUSE = 3600;
const SIZE = 140;
const THICKNESS = 5;
const RADIUS = (SIZE - THICKNESS) / 2;
const LENGTH = 2 * Math.PI * RADIUS;
const TIMER = 'PAUSE_TIMER';

const ring = { cx: SIZE / 2, cy: SIZE / 2, r: RADIUS, fill: 'none', strokeWidth: THICKNESS };

const text = (name: string) => APP_TEXT('RIDING', 'VEHICLE_CARD', name);

/** Lies over the card of a locked vehicle and shows how much of the allowed time is gone. */
export function PauseOverlay({ bottom }: { bottom: number }) {
  const [progress, setProgress] = useState(() => GetTimerSeconds(TIMER) / LONGEST_PAUSE);
  const [isExceeded, setExceeded] = useState(progress >= 1);
  const showProgress = useCallback((next: number) => {
    if (next >= 1) setExceeded(true);
    // In a second it moves by less than a pixel.
    setProgress(Math.floor(next * LENGTH) / LENGTH);
  }, []);
  useEffect(
    () =>
      cleanUpAll([
        registerWhileMounted('SetPausedTimeExceed', () => setExceeded(true)),
        registerWhileMounted('SetPauseProgress', showProgress),
      ]),
    [showProgress],
  );
  return (
    <View style={styles.overlay}>
      <LinearGradient colors={['#000000AA', '#00000099', '#00000066', '#00000000']} style={StyleSheet.absoluteFill} />
      <View style={[styles.middle, { bottom }]}>
        <View style={styles.ring}>
          {progress < 1 && (
            <View style={styles.drawing}>
              <Svg width={SIZE} height={SIZE}>
                <Circle {...ring} stroke="#FFFFFF" />
                <Circle
                  {...ring}
                  stroke={APP_COLOR.KIVOTER.GREEN[200]}
                  strokeDasharray={[LENGTH * Math.max(0, progress), LENGTH]}
                  strokeLinecap="round"
                  transform={`rotate(-90 ${SIZE / 2} ${SIZE / 2})`}
                />
              </Svg>
            </View>
          )}
          <Lottie source={packagedAnimation('pausing') ?? {}} autoPlay style={styles.animation} />
          {isExceeded ? (
            <StyledText style={[styles.label, styles.exceeded]}>{text('EXCEED_PAUSING')}</StyledText>
          ) : (
            <>
              <StyledText style={styles.label}>{text('PAUSING')}</StyledText>
              <TimerText
                timerKey={TIMER}
                format="M"
                style={styles.minutes}
                onChanged={({ timer }: { timer: number }) => showProgress(timer / LONGEST_PAUSE)}
              />
            </>
          )}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Drawn as a whole, or browsers lay the shade twice around a button that was pressed, and leave a dark box there.
  overlay: { position: 'absolute', left: 0, right: 0, top: -4, bottom: 0, opacity: 0.99 },
  middle: { position: 'absolute', left: 0, right: 0, top: 0, alignItems: 'center', justifyContent: 'center' },
  ring: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    // The card shines through the shade, and its figures must not mix with the words.
    backgroundColor: '#1C1C1C',
  },
  drawing: { position: 'absolute', left: 0, top: 0 },
  animation: { width: 40, height: 40 },
  label: { color: '#FFFFFF', fontSize: 14, textAlign: 'center', maxWidth: 120 },
  // Its last line is the longest, and the disc is narrow at its foot.
  exceeded: { marginBottom: 12 },
  minutes: { color: '#FFFFFF', fontSize: 20, ...systemWeights.bold },
});
