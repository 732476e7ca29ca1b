import type { ReactNode } from 'react';
import {
  Animated,
  Easing,
  StyleSheet,
  View,
  type ImageStyle,
  type LayoutRectangle,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { whenSized } from '../../../OvRNLibrary/src/common/base/layout';
import { NATIVE_DRIVER } from '../../../OvRNLibrary/src/common/overlays/animate';
import { ShowTooltip, UsingTooltip, type TooltipScript } from '../../../OvRNLibrary/src/common/overlays/tooltip';
import { RenderTouchableIcon, type TouchableIconOptions } from '../../../OvRNLibrary/src/common/images/touchables';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { registerWhileMounted } from '../../foundation/appFunctions';
import { cleanUpAll } from '../../foundation/extension';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { isRecord, isValidArray, isValidString, type AnyRecord } from '../../foundation/values';
import { SafeCloneObject } from '../../script/engine/copy';
import { ExcuteDynamicFunction } from '../../script/engine/functions';
import { ConvertScriptStyle, GetScript } from '../../script/engine/scripts';
import type { FunctionBlock } from '../../script/engine/types';
import { StartAnimation } from '../../script/view/controls';
import { GetFieldTitleStyle } from '../fieldStyles';
import { entriesOf, indexOfId, type Selector } from '../selector';
import { FormField, type FieldProps } from './FormField';
import { SubButton } from './SubButton';

interface SliderProps extends FieldProps {
  selector?: Selector;
  /** Wins over the selector's choice. */
  initialIndex?: number;
  /** Between the frame and the edge of its button. */
  selectorPadding?: number;
  buttonStyle?: ViewStyle;
  textStyle?: TextStyle;
  iconStyle?: TextStyle;
  imageStyle?: ImageStyle;
  /** An icon beside the title that leads to an explanation. */
  titleLink?: { style?: TouchableIconOptions } & FunctionBlock;
  /** What of the chosen entry stands at the end of the title's line, and what below the buttons. */
  detailText?: { key?: string };
  detailTextStyle?: TextStyle;
  descriptionText?: { key?: string; style?: TextStyle };
  tooltip?: TooltipScript;
  iconScriptsKey?: string;
  imageScriptsKey?: string;
}

interface State {
  /** The button that is lit. */
  lit: number;
  /** Around the chosen button; none before the buttons have their places. */
  frame?: { top: number; width: number; height: number };
}

type Place = LayoutRectangle & { animate?: boolean };

const SLIDE_TIME = 150;

/** A few choices side by side, the chosen one in a frame that slides to it. */
export class SliderSelectButton extends FormField<SliderProps, State> {
  static componentName = 'SliderSelectButton';

  private readonly entries = entriesOf(this.props.selector);
  private selectedIndex = this.props.initialIndex ?? indexOfId(this.entries, this.props.selector?.selected_id);
  private readonly places: LayoutRectangle[] = [];
  private readonly left = new Animated.Value(0);
  private readonly icons: AnyRecord = this.tableOf(this.props.iconScriptsKey);
  private readonly images: AnyRecord = this.tableOf(this.props.imageScriptsKey);
  state: State = { lit: this.selectedIndex };
  value = SafeCloneObject(this.entries[this.selectedIndex]);
  isValid = this.props.initialValid !== false || this.props.optional === true;

  private tableOf(key: string | undefined): AnyRecord {
    return isValidString(key) ? GetScript(key) : {};
  }

  protected joinForm(): () => void {
    const { fieldKey = '' } = this.props;
    const redraw = () => this.forceUpdate();
    return cleanUpAll([
      super.joinForm(),
      registerWhileMounted(`SelectSilderButton_${fieldKey}`, (lit: number) => this.setState({ lit })),
      registerWhileMounted(`SetSelectRect_${fieldKey}`, (place: Place) => this.placeFrame(place)),
      registerWhileMounted(`UpdateDetailText_${fieldKey}`, redraw),
      registerWhileMounted(`UpdateDescriptionText_${fieldKey}`, redraw),
    ]);
  }

  protected reset(): void {
    super.reset();
    this.selectedIndex = -1;
    this.setState({ lit: -1, frame: undefined });
  }

  private placeFrame({ x, y, width, height, animate = true }: Place): void {
    const padding = ScaleSize(this.props.selectorPadding ?? 8);
    const toValue = Math.floor(x + padding);
    if (animate && this.state.frame) {
      const easing = Easing.out(Easing.ease);
      Animated.timing(this.left, { toValue, duration: SLIDE_TIME, easing, useNativeDriver: NATIVE_DRIVER }).start();
    } else this.left.setValue(toValue);
    this.setState({
      frame: {
        top: Math.floor(y + padding),
        width: Math.floor(width - 2 * padding),
        height: Math.floor(height - 2 * padding - 1),
      },
    });
  }

  /** Also when the window has changed and the buttons have moved. */
  private keepPlace(index: number, place: LayoutRectangle): void {
    this.places[index] = place;
    if (index === this.selectedIndex) this.placeFrame({ ...place, animate: false });
  }

  private choose(index: number): void {
    const entry = this.entries[index];
    this.selectedIndex = index;
    this.isValid = true;
    this.value = SafeCloneObject(entry);
    // The text below the buttons may need another number of lines.
    StartAnimation();
    this.setState({ lit: index });
    if (this.places[index]) this.placeFrame(this.places[index]);
    if (isRecord(entry.tooltip)) ShowTooltip(entry.tooltip);
    this.report();
  }

  private textOfChosen(text: { key?: string } | undefined): string | undefined {
    return text && this.entries[this.selectedIndex]?.[text.key ?? ''];
  }

  render(): ReactNode {
    if (!isValidArray(this.entries)) return null;
    const { descriptionText, fieldTitle, tooltip } = this.props;
    const description = this.textOfChosen(descriptionText);
    return UsingTooltip({
      tooltip,
      render: () => (
        <View style={styles.field}>
          {isValidString(fieldTitle) && this.drawTitleRow()}
          {this.drawButtons()}
          {isValidString(description) && (
            <StyledText style={[styles.text, { fontSize: ScaleSize(15) }, descriptionText?.style]}>
              {description}
            </StyledText>
          )}
        </View>
      ),
    });
  }

  private drawTitleRow(): ReactNode {
    const { detailText, detailTextStyle, fieldTitle, titleLink, titleStyle } = this.props;
    return (
      <View style={styles.titleRow}>
        <StyledText style={[GetFieldTitleStyle(this), ConvertScriptStyle({ style: titleStyle })]}>
          {fieldTitle}
        </StyledText>
        {titleLink &&
          RenderTouchableIcon({
            ...titleLink.style,
            accessibilityLabel: fieldTitle as string,
            onButtonPress: () => ExcuteDynamicFunction({ function: titleLink, target: this.props.parent }),
          })}
        {detailText && (
          <StyledText style={{ ...styles.text, flex: 1, fontSize: ScaleSize(15), ...detailTextStyle }}>
            {this.textOfChosen(detailText)}
          </StyledText>
        )}
      </View>
    );
  }

  private drawButtons(): ReactNode {
    const { buttonStyle, iconStyle, imageStyle, selectorPadding = 8, style, textStyle } = this.props;
    const { frame, lit } = this.state;
    const looks = {
      style: [{ paddingVertical: ScaleSize(selectorPadding) }, ConvertScriptStyle({ style: buttonStyle })],
      textStyle: ConvertScriptStyle({ style: textStyle }),
      iconStyle: ConvertScriptStyle({ style: iconStyle }),
      imageStyle,
      iconScripts: this.icons,
      imageScripts: this.images,
    };
    return (
      <View style={ConvertScriptStyle({ style })}>
        <View role="radiogroup" style={styles.row}>
          {this.entries.map((entry, index) => (
            <View
              key={`SubButton_${entry.id ?? index}`}
              style={styles.segment}
              onLayout={whenSized((place) => this.keepPlace(index, place))}
            >
              {UsingTooltip({
                tooltip: entry.tooltip,
                render: () => (
                  <SubButton data={entry} selected={index === lit} onPress={() => this.choose(index)} {...looks} />
                ),
              })}
            </View>
          ))}
          {frame && <Animated.View style={[styles.frame, frame, { transform: [{ translateX: this.left }] }]} />}
        </View>
      </View>
    );
  }
}

const { GREEN, GREY } = APP_COLOR.KIVOTER;

const styles = StyleSheet.create({
  field: { flexGrow: 1, flexShrink: 1, minWidth: 0 },
  titleRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  text: { textAlign: 'right', color: GREY[800], ...systemWeights.medium },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  segment: { flex: 1 },
  frame: {
    position: 'absolute',
    left: 0,
    borderRadius: 6,
    borderWidth: 1,
    borderColor: GREEN[300],
    backgroundColor: `${GREEN[200]}0D`,
    pointerEvents: 'none',
  },
});
