import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ExcuteAppFunction, type AppFunction } from '../../foundation/appFunctions';
import { isRecord, isValidObject, type AnyRecord } from '../../foundation/values';
import { ExcuteNavigateAction } from '../../script/engine/registry';
import { DynamicComponentView } from '../../script/view/DynamicComponentView';
import type { NodeHooks } from '../../script/view/render';
import { ChoiceField, type ChoiceProps, type ValueSelector } from './ChoiceField';

interface ButtonProps extends ChoiceProps {
  /** Script nodes in place of the field's own button. */
  dynamicComponents?: unknown;
  setDynamicValue?: (request: AnyRecord) => void;
  getPropsForKey?: NodeHooks['getPropsForKey'];
}

/** Runs something when pressed, or offers a menu. */
export class ButtonField extends ChoiceField<ButtonProps> {
  static componentName = 'ButtonField';

  protected answers(): Record<string, AppFunction> {
    return isValidObject(this.props.dynamicComponents) ? {} : super.answers();
  }

  protected openSelector(selector: ValueSelector): void {
    const { type, appFunction, navigateAction } = selector;
    if (type === 'MENU') this.openMenu(selector);
    if (type !== 'BUTTON') return;
    if (isRecord(appFunction)) ExcuteAppFunction(appFunction.functionName, appFunction.props, appFunction.nextActions);
    else if (isRecord(navigateAction)) ExcuteNavigateAction({ navigateAction });
  }

  render(): ReactNode {
    const { dynamicComponents, setDynamicValue, getPropsForKey } = this.props;
    return (
      <View style={{ flex: 1 }}>
        {this.drawTitle()}
        {isValidObject(dynamicComponents) ? (
          <DynamicComponentView
            scripts={dynamicComponents}
            setDynamicValue={setDynamicValue}
            getPropsForKey={getPropsForKey}
          />
        ) : (
          <View style={{ flexDirection: 'row' }}>{this.drawArea(this.drawBox())}</View>
        )}
      </View>
    );
  }
}
