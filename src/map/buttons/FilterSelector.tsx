/*
 * Draws a pill that is either one button with the current type of vehicle or a row of three radio
 * entries. Whether it is open is kept in the local cache and not in component state, so show has
 * to force a drawing after writing it. The button, the app function ShowFilterSelector, the timer
 * and a choice all change it through show.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { HapticFeedback } from '../../../OvRNLibrary/src/common/base/haptics';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { SoftShadow } from '../../../OvRNLibrary/src/common/style/SoftShadow';
import { VectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { answerWhileMounted, app } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { GetScriptData } from '../../foundation/scriptDocument';
import { GetLocalCacheValue, SetLocalCacheValue } from '../../foundation/stored/records';
import { APP_TEXT } from '../../foundation/words/texts';
import { screenReader } from '../../platform/screenReader';
import { StartAnimation } from '../../script/view/controls';
import { GetFilterType } from '../vehicleFilter';
import { ROUND } from './looks';

const { GREY, WHITE } = APP_COLOR.KIVOTER;
/**
 * Each name serves as the filter, as the key of the spoken label and as part of the icon name:
 * 'sct' is drawn with filter_sct. A new type needs a label and an icon under the same name.
 */
const TYPES = ['all', 'sct', 'byc'] as const;
const HEIGHT = 45;

const isSelectorOpen = () => GetLocalCacheValue('ShowFilterSelector') === true;

/** Lets the rider pick out one type of vehicle. It closes by itself soon after it was opened. */
export class FilterSelector extends SafeMountComponent {
  static componentName = 'FilterSelector';

  private closing: ReturnType<typeof setTimeout> | undefined;

  commands() {
    return { ShowFilterSelector: this.show };
  }

  didMount = (): (() => void) => {
    const withdraw = answerWhileMounted(this.commands());
    return () => {
      withdraw();
      clearTimeout(this.closing);
      // The cached value would outlive the component, and a selector mounted later would start
      // open.
      SetLocalCacheValue('ShowFilterSelector');
    };
  };

  private show = (isOpen: boolean): void => {
    // A call that changes nothing ends here, so asking for an open selector again does not prolong
    // its time.
    if (isOpen === isSelectorOpen()) return;
    // A timer left over from an earlier opening would close a selector that has been opened again
    // before its own time is up.
    clearTimeout(this.closing);
    HapticFeedback();
    StartAnimation(100);
    SetLocalCacheValue('ShowFilterSelector', isOpen);
    this.forceUpdate();
    // Without an entry in the script document the time is 0, no timer is started, and the selector
    // stays open until a choice or another call closes it.
    const time = GetScriptData<number>('MAP_INFO', 'filter_button', 'auto_close_timer_duration') ?? 0;
    // Before it could be read out it would have gone.
    if (isOpen && time > 0 && !screenReader.isOn()) this.closing = setTimeout(() => this.show(false), time);
  };

  private choose = (filterType: string): void => {
    // Comes before the closing, because the drawing that show forces reads GetFilterType for the
    // icon of the single button.
    app.SetFilterType({ filterType });
    this.show(false);
  };

  render(): ReactNode {
    const isOpen = isSelectorOpen();
    const current = GetFilterType();
    return (
      <View style={styles.place}>
        <SoftShadow distance={6} startColor="#00000026" style={styles.shadow}>
          <View style={styles.pill}>
            {isOpen ? (
              TYPES.map((type) => (
                <Touchable
                  key={type}
                  role="radio"
                  aria-checked={type === current}
                  aria-label={APP_TEXT('PICTURE', type)}
                  onPress={() => ButtonPress(this.choose, type)}
                  style={styles.entry}
                >
                  <FilterIcon type={type} color={type === current ? GREY[1000] : GREY[600]} />
                </Touchable>
              ))
            ) : (
              <Touchable
                role="button"
                aria-label={APP_TEXT('PICTURE', 'FILTER')}
                onPress={() => ButtonPress(this.show, true)}
                style={styles.button}
              >
                <FilterIcon type={current} color={GREY[1000]} />
              </Touchable>
            )}
          </View>
        </SoftShadow>
      </View>
    );
  }
}

const FilterIcon = ({ type, color }: { type: string; color: string }) => (
  <VectorIcon iconNames={{ customIconName: `filter_${type}` }} size={28} style={{ color }} />
);

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * The place is as high as a round button, 56, and the pill of 45 is centred in it. That leaves 5.5
 * above and below and puts it level with the lowest round button beside it.
 */
const styles = StyleSheet.create({
  place: { height: ROUND.height, justifyContent: 'center' },
  shadow: { borderRadius: HEIGHT / 2 },
  pill: { flexDirection: 'row', height: HEIGHT, borderRadius: HEIGHT / 2, overflow: 'hidden', backgroundColor: WHITE },
  entry: { width: 48, height: HEIGHT, ...centred },
  button: { width: HEIGHT, height: HEIGHT, ...centred },
});
