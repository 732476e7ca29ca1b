import type { ReactNode } from 'react';
import { Animated, ScrollView, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { RenderIndicator, ShowIndicator, type IndicatorHost } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { OpeningWords } from '../../../OvRNLibrary/src/common/overlays/spoken';
import { SetAnalyticsViewEvent } from '../../foundation/analytics';
import { IsValidAppFunction } from '../../foundation/appFunctions';
import { isPlainRecord, isValidFunction, isValidObject, isValidString, type AnyRecord } from '../../foundation/values';
import { GetLastRouteName, NavigationGoBack } from '../../navigation/registry';
import { ExcuteDynamicFunction } from '../engine/functions';
import { leadsNowhere } from '../engine/registry';
import type { ScriptNode } from '../engine/types';
import { composePopup } from './composePopup';
import { onceLeft } from './otherNavigation';
import { RenderComponent, type NodeHooks } from './render';

export interface ScriptMessagePopupProps extends NodeHooks {
  /** The template. */
  script?: AnyRecord;
  /** The content. */
  datas?: AnyRecord;
  style?: StyleProp<ViewStyle>;
  defaultKey?: string;
  navigation?: Navigation;
  /** Asked by buttons that have no press of their own; false keeps the popup open. */
  onButtonPressForKey?: (key: string, closePopup: boolean) => unknown;
  /** Added to what every button hands to its function. */
  buttonParams?: AnyRecord;
  /** A button has closed it, and will run its function. */
  onPressed?: () => void;
}

/** Nothing will happen: the block holds no call, or one of an app function that only a later version of the app has. */
function isIdle({ targetFunction, appFunction, navigateAction }: AnyRecord): boolean {
  if (targetFunction || (navigateAction && !appFunction)) return false;
  return !IsValidAppFunction(appFunction?.functionName);
}

const ASK_HOST = { targetFunction: { functionName: 'onButtonPress' } };

/** A message popup drawn from a template and its content. A button closes it first and then runs its function. */
export class ScriptMessagePopup extends SafeMountComponent<ScriptMessagePopupProps> implements IndicatorHost {
  static componentName = 'ScriptMessagePopup';

  showIndicator?: boolean;
  private afterClosing: (() => void) | undefined;

  didMount = (): (() => void) => {
    const viewName = this.props.datas?.analyticsKey;
    if (isValidString(viewName)) void SetAnalyticsViewEvent({ viewName });
    return () => {
      if (this.afterClosing) onceLeft(this.afterClosing);
    };
  };

  /** The hardware key must not answer the question. A sheet has no navigation that tells whether a page lies above it. */
  onBackPress = (): boolean => Boolean(this.props.navigation) || GetLastRouteName() === 'ActionSheet';

  closePopup = (fn?: () => void): void => {
    if (!this.isMounted()) return;
    this.afterClosing = fn;
    if (fn) this.props.onPressed?.();
    NavigationGoBack({ navigation: this.props.navigation });
  };

  onButtonPress = ({ key, closePopup }: { key: string; closePopup: boolean }): void => {
    const { onButtonPressForKey = (_key, closes) => closes } = this.props;
    if (onButtonPressForKey(key, closePopup) !== false) this.closePopup();
  };

  getPropsForKey: NonNullable<NodeHooks['getPropsForKey']> = (request) => {
    const { getPropsForKey } = this.props;
    const props = getPropsForKey ? getPropsForKey(request) : request.props;
    if (request.componentType !== 'Button') return props;
    return { ...props, onButtonPress: this.pressHandler(request.key, props) };
  };

  /** Many buttons only close the popup. */
  private hasWork(block: unknown): boolean {
    if (!isValidObject(block)) return isValidFunction(this.props.onButtonPressForKey);
    return !isPlainRecord(block) || Object.keys(block).some((name) => name !== 'ShowIndicator');
  }

  private pressHandler(key: string, { onButtonPress: block, closePopup }: AnyRecord): () => void {
    const closesFirst = closePopup ?? true;
    let busy = isPlainRecord(block) ? block.ShowIndicator : undefined;
    return () => {
      if (isPlainRecord(busy) && !leadsNowhere(isIdle(block))) ShowIndicator(busy.target, busy.indicatorProps);
      busy = undefined;
      const run = () =>
        void ExcuteDynamicFunction({
          function: block ?? ASK_HOST,
          target: this,
          params: { key, closePopup: closesFirst, ...this.props.buttonParams },
        });
      if (closesFirst) this.closePopup(this.hasWork(block) ? run : undefined);
      else run();
    };
  }

  render(): ReactNode {
    const { script = {}, datas = {}, style, defaultKey = 'ScriptMessagePopup', navigation, ...hooks } = this.props;
    const { nodes, buttons } = composePopup(script, datas);
    const draw = (node: ScriptNode, index: number) =>
      RenderComponent({
        target: this,
        navigation,
        script: node,
        datas,
        defaultKey: `${defaultKey}_${index}`,
        getTextForKey: hooks.getTextForKey,
        getStyleForKey: hooks.getStyleForKey,
        getPropsForKey: this.getPropsForKey,
      });
    return (
      // Flattened, so that a style can take `flex` away.
      <Animated.View style={StyleSheet.flatten([styles.card, style])}>
        {/* A message may be longer than the screen. The buttons stay in sight, for they are the only way out. */}
        <ScrollView style={styles.scroll} contentContainerStyle={styles.content} alwaysBounceVertical={false}>
          <OpeningWords>{nodes.map(draw)}</OpeningWords>
        </ScrollView>
        {buttons && draw(buttons, nodes.length)}
        {RenderIndicator(this)}
      </Animated.View>
    );
  }
}

const PADDING = 12;

const styles = StyleSheet.create({
  card: { flex: 1, flexShrink: 0, maxHeight: '100%', paddingHorizontal: PADDING },
  // A picture may reach to the edges of the card.
  scroll: { flexGrow: 0, marginHorizontal: -PADDING },
  content: { paddingHorizontal: PADDING },
});
