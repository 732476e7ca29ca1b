import type { ReactNode } from 'react';
import { HideTooltip, ShowTooltip, UsingTooltip } from '../../../OvRNLibrary/src/common/overlays/tooltip';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { APP_COLOR } from '../../foundation/looks/colors';
import { isValidArray, isValidNumber } from '../../foundation/values';
import { InitWheelSelector, renderWheelSheet } from '../wheelSheet';
import { ChoiceField, type Option, type ValueSelector } from './ChoiceField';
import { DROPDOWN, renderDropdown } from './optionLists';

/** Offers a menu, a list below itself or wheels. Without any of them it only shows a text between other fields. */
export class TextField extends ChoiceField {
  static componentName = 'TextField';

  value: unknown = this.props.initialValue ?? this.preselected() ?? '';

  private preselected(): Option | undefined {
    const { selected_id: selected, options = [] } = this.props.valueSelector ?? {};
    return isValidNumber(selected) ? options.find((option: Option) => option?.id === selected) : undefined;
  }

  protected openSelector(selector: ValueSelector): void {
    if (selector.type === 'MENU') this.openMenu(selector);
    else if (selector.type === 'DROPDOWN') this.openDropdown(selector);
    else if (selector.type === 'WHEEL' && isValidArray(selector.options?.[0])) this.openWheels(selector);
  }

  private openDropdown(selector: ValueSelector): void {
    const choose = (option: Option) => {
      this.chooseOption(option);
      HideTooltip();
      this.report();
    };
    ShowTooltip({
      ...DROPDOWN,
      key: this.props.fieldKey,
      child: renderDropdown(selector, this.fieldRect.width || '100%', choose),
    });
  }

  private openWheels(valueSelector: ValueSelector): void {
    const take = (value: string) => this.choose(value, value);
    take(InitWheelSelector(valueSelector));
    const draw = (close: () => void) =>
      renderWheelSheet({ valueSelector, close, onSelectWheelItem: ({ value }) => take(value) });
    this.openSheet(draw, false);
  }

  render(): ReactNode {
    const { fieldKey, valueSelector } = this.props;
    const arrow = RenderVectorIcon({
      vectorIconNames: { simpleLineIconName: 'arrow-down' },
      iconSize: 12,
      iconStyle: { position: 'absolute', right: 12, color: APP_COLOR.KIVOTER.GREY[600] },
    });
    return this.drawArea(
      <>
        {this.drawTitle()}
        {UsingTooltip({
          tooltip: { key: fieldKey },
          render: () => this.drawBox(valueSelector?.type === 'DROPDOWN' && arrow),
        })}
      </>,
    );
  }
}
