import type { ReactNode } from 'react';
import { ForceUpdateComponent, type ForceUpdateProps } from '../../../OvRNLibrary/src/common/base/ForceUpdateComponent';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowCheckBox, type CheckBoxProps } from '../../../OvRNLibrary/src/common/buttons/ShowCheckBox';
import { ShowToggleSwitch, type SwitchProps } from '../../../OvRNLibrary/src/common/buttons/switches';
import { registerWhileMounted } from '../../foundation/appFunctions';
import { ExcuteFunction } from '../../foundation/extension';
import { isValidString } from '../../foundation/values';

type Shown = { value?: boolean };
type SwitchRequest = Shown & { onFinished?: () => void };

class SwitchBody extends ForceUpdateComponent<Shown, ForceUpdateProps<Shown> & { switchKey?: string }> {
  static componentName = 'SwitchBody';

  didMount = (): void | (() => void) => {
    const { switchKey } = this.props;
    if (!isValidString(switchKey)) return undefined;
    return registerWhileMounted(`SetSwtich_${switchKey}`, ({ value, onFinished }: SwitchRequest = {}) => {
      this.forceUpdate({ value });
      ExcuteFunction(onFinished);
    });
  };
}

/**
 * The switch of view scripts. It never flips by itself: its host answers a press with a new `value`, or with the app function
 * "SetSwtich_" and its key, whose value then stays.
 */
export class ScriptSwitch extends SafeMountComponent<SwitchProps & { switchKey?: string }> {
  static componentName = 'Switch';

  render(): ReactNode {
    const { switchKey, value, ...props } = this.props;
    return (
      <SwitchBody
        key={switchKey}
        switchKey={switchKey}
        propsRender={(shown) => ShowToggleSwitch({ ...props, value: shown ? shown.value : value })}
      />
    );
  }
}

/** The check box of view scripts; it shows the value that it is given. */
export class ScriptCheckBox extends SafeMountComponent<CheckBoxProps> {
  static componentName = 'CheckBox';

  render(): ReactNode {
    return ShowCheckBox(this.props);
  }
}
