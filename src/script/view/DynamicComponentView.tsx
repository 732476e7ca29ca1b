import type { ReactNode } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { RenderIndicator, type IndicatorHost } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { UsingTooltip, type TooltipScript } from '../../../OvRNLibrary/src/common/overlays/tooltip';
import { CloneScript, isValidArray, isValidFunction, type AnyRecord } from '../../foundation/values';
import { SetDynamicValue } from '../engine/scripts';
import { GetDynamicValue } from '../engine/values';
import { RenderComponent, type NodeHooks } from './render';

export interface DynamicComponentViewProps extends NodeHooks {
  /** One node or a list of them. */
  scripts?: any;
  datas?: unknown;
  navigation?: Navigation;
  style?: StyleProp<ViewStyle>;
  defaultKey?: string;
  tooltip?: TooltipScript;
  /** Takes the place of the engine's `SetDynamicValue` for the nodes of this view. */
  setDynamicValue?: (request: AnyRecord) => void;
  [containerProp: string]: unknown;
}

type ValueToSet = { type?: string; key?: string; value?: unknown; update?: boolean };

/** Draws script nodes and is their host: their calls reach its methods, and it keeps the values they store. */
export class DynamicComponentView extends SafeMountComponent<DynamicComponentViewProps> implements IndicatorHost {
  static componentName = 'DynamicComponentView';

  showIndicator?: boolean;

  SetDynamicValue = ({ type, key, value, update = false }: ValueToSet): void => {
    const request = { type, key, value, target: this, update };
    const { setDynamicValue } = this.props;
    if (isValidFunction(setDynamicValue)) setDynamicValue(request);
    else SetDynamicValue(request);
  };

  GetDynamicValue = (request: { scriptBlock: unknown; setDynamicValueFn?: (value: unknown) => void }): unknown =>
    GetDynamicValue({ ...request, target: this });

  render(): ReactNode {
    const { scripts, datas, navigation, style, defaultKey = 'MainScript', tooltip, ...others } = this.props;
    const { getTextForKey, getPropsForKey, getStyleForKey, renderForKey, getFunctionPropsForKey, ...container } =
      others;
    delete container.setDynamicValue;
    const nodes: unknown[] = isValidArray(scripts) ? scripts : [scripts];
    const ownStyle = getStyleForKey ? getStyleForKey({ key: defaultKey, style, datas }) : style;
    return UsingTooltip({
      tooltip,
      render: () => (
        <Animated.View {...container} style={ownStyle}>
          {nodes.map((script, index) =>
            RenderComponent({
              target: this,
              navigation,
              // Drawing settles values in the script; a copy lets the next drawing see what has changed since.
              script: CloneScript(script),
              datas,
              defaultKey: `${defaultKey}_${index}`,
              getTextForKey,
              getPropsForKey,
              getStyleForKey,
              renderForKey,
              getFunctionPropsForKey,
            }),
          )}
          {RenderIndicator(this)}
        </Animated.View>
      ),
    });
  }
}

/** A button in the header of a page. */
export const scriptButton = (scripts: unknown): ReactNode => (
  <DynamicComponentView scripts={scripts} style={{ width: 52, height: 44 }} />
);
