/*
 * Texts that show time, one of them following a key of the timer registry. The registry calls that
 * text's `update` on its one-second tick; `update` works the value out anew, redraws just the
 * inner wrapper and hands the seconds to the callbacks. The registry keeps `update` after an
 * unmount, so a countdown still tells its end. The key must be set before the text attaches,
 * because attaching to an unknown key does nothing.
 */
import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { TimeDuration, TimeStampToString, type DurationFormat } from '../../../../src/foundation/words/formats';
import { ForceUpdateComponent, UpdateForceUpdateComponent } from '../base/ForceUpdateComponent';
import { toolkitHost } from '../base/host';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { StyledText } from '../text/StyledText';
import { DetachTimerText, FinishTimer, GetTimerSeconds, HasTimerEnded, SetTimerTextReference } from './registry';

export type TimerTextProps = {
  timerKey: string;
  format?: DurationFormat;
  style?: StyleProp<TextStyle>;
  /** A function or a script's function block; gets the seconds as `timer`, once a second. */
  onChanged?: unknown;
  /** Runs at zero, also when the text has left the screen by then. */
  onFinished?: unknown;
};

/** Shows the value of a timer key. Of several texts with one key the last drawn follows the clock. */
export class TimerText extends SafeMountComponent<TimerTextProps> {
  static componentName = 'TimerText';

  /**
   * The text last worked out; `update` compares against it to skip needless redraws.
   */
  private text = this.currentText();
  private inner: ForceUpdateComponent<{ style?: StyleProp<TextStyle> }> | null = null;

  didMount = (): (() => void) => {
    this.attach();
    return () => DetachTimerText(this.props.timerKey, this.update);
  };

  componentDidUpdate({ timerKey }: TimerTextProps): void {
    if (timerKey !== this.props.timerKey) DetachTimerText(timerKey, this.update);
    // Attaching after each redraw picks up a key that was set only after the mount, and makes this
    // text the one its key updates.
    this.attach();
  }

  private attach(): void {
    const { timerKey } = this.props;
    SetTimerTextReference({ timerKey, timerTextRef: this.inner ?? undefined, updateTimerText: this.update });
  }

  private currentText(): string {
    const { timerKey, format = 'HMS' } = this.props;
    return TimeDuration(GetTimerSeconds(timerKey), format);
  }

  /**
   * Without a reference, as after an unmount, nothing is redrawn, but the callbacks still run.
   */
  private update = (timerTextRef: Parameters<typeof UpdateForceUpdateComponent>[0]): void => {
    const { timerKey, onChanged, onFinished } = this.props;
    const timer = GetTimerSeconds(timerKey);
    const text = this.currentText();
    if (timerTextRef && text !== this.text) {
      this.text = text;
      UpdateForceUpdateComponent(timerTextRef);
    }
    const tellChange = () => toolkitHost.runFunctionBlock({ function: onChanged, params: { timer } });
    if (!HasTimerEnded(timerKey)) {
      tellChange();
      return;
    }
    // The callbacks run before the key is removed, so `onFinished` may start it anew. A countdown
    // from 3 reports 2, 1 and 0, then finishes.
    FinishTimer(timerKey, () => {
      tellChange();
      toolkitHost.runFunctionBlock({ function: onFinished });
    });
  };

  render(): ReactNode {
    return (
      <ForceUpdateComponent<{ style?: StyleProp<TextStyle> }>
        ref={(inner) => {
          // React calls this with null and then the instance on each redraw, both before
          // `componentDidUpdate` attaches the reference again.
          this.inner = inner;
        }}
        propsRender={(refresh) => <StyledText style={refresh?.style ?? this.props.style}>{this.text}</StyledText>}
      />
    );
  }
}

export type TimeStampTextProps = { timestamp?: number; format?: string; style?: StyleProp<TextStyle> };

/** A point in time, given in epoch seconds. */
export class TimeStampText extends SafeMountComponent<TimeStampTextProps> {
  static componentName = 'TimeStampText';

  render(): ReactNode {
    const { timestamp, format = 'lll', style } = this.props;
    return <StyledText style={style}>{TimeStampToString(timestamp, format)}</StyledText>;
  }
}

export class TimeDurationText extends SafeMountComponent<{ format?: string; style?: StyleProp<TextStyle> }> {
  static componentName = 'TimeDurationText';

  render(): ReactNode {
    const { format = 'HMS', style } = this.props;
    return <StyledText style={style}>{format}</StyledText>;
  }
}
