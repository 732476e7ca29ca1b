/*
 * Drives one timer by its key and shows it in a text whose format can be changed and which can be
 * taken away. The buttons set, reset or read the key in the library's registry, while the page's
 * state covers only the drawing. Fixed times follow below.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { GetTimerSeconds, ResetTimerKey, SetTimerKey } from '../../../../OvRNLibrary/src/common/timers/registry';
import { TimeDurationText, TimerText, TimeStampText } from '../../../../OvRNLibrary/src/common/timers/timeTexts';
import { Large2Text } from '../../../../OvRNLibrary/src/common/style/textStyles';
import { logEvent, logged } from './events';
import { Example } from './Example';
import { Press } from './Press';

const KEY = 'TOOLKIT_TIMER';
const FORMATS = ['HMS', 'MS', 'HM', 'H', 'M'] as const;

export function TimersPage() {
  // The number itself is never shown; raising it only makes the page draw again.
  const [drawnAt, draw] = useState(0);
  const [format, setFormat] = useState<(typeof FORMATS)[number]>('HMS');
  const [shown, setShown] = useState(true);
  // Runs while drawing and returns the handler, so the options are fixed before the press.
  const start = (options: { offset: number; countdown?: boolean }) => () => {
    SetTimerKey({ timerKey: KEY, ...options });
    // A text that was drawn before its key existed follows the clock only once it is drawn again.
    draw(drawnAt + 1);
  };
  return (
    <>
      <Example title="Timer">
        <View style={{ height: 32 }}>
          {shown && (
            <TimerText
              timerKey={KEY}
              format={format}
              style={Large2Text}
              onChanged={logged('onChanged')}
              onFinished={logged('onFinished')}
            />
          )}
        </View>
        <Press
          actions={{
            'Count from 60 s': start({ offset: 60 }),
            'Count from 3903 s': start({ offset: 3903 }),
            'Count down 3 s': start({ offset: 3, countdown: true }),
            // Only this button resets the key; taking the text away leaves it set.
            Stop: () => ResetTimerKey({ timerKey: KEY }),
            [shown ? 'Take the text away' : 'Show the text']: () => setShown(!shown),
            'Read the key': () => logEvent('GetTimerSeconds', GetTimerSeconds(KEY)),
            // Steps through the formats in a circle: from `M` at index 4, (4 + 1) % 5 = 0 leads
            // back to `HMS`. The label names the present format, not the next.
            [`Format ${format}`]: () => setFormat(FORMATS[(FORMATS.indexOf(format) + 1) % FORMATS.length]),
          }}
        />
      </Example>
      <Example title="Fixed times">
        <TimeStampText timestamp={1767225600} format="lll" style={Large2Text} />
        <TimeStampText timestamp={1767225600} format="~ MMM Do" style={Large2Text} />
        <TimeDurationText format="HMS" style={Large2Text} />
      </Example>
    </>
  );
}
