import { ForceUpdateComponent, type ForceUpdateProps } from '../../../OvRNLibrary/src/common/base/ForceUpdateComponent';
import { RegisterItemPresenter } from '../../foundation/refresh';

type Props = ForceUpdateProps<{ reload?: boolean }> & { itemKey: string; presenterName: string };

/** A piece that is drawn again whenever the account field of its key changes. */
export class FieldPresenter extends ForceUpdateComponent<{ reload?: boolean }, Props> {
  static componentName = 'FieldPresenter';

  didMount = (): (() => void) => {
    const { itemKey, presenterName } = this.props;
    return RegisterItemPresenter({ itemKey, componentName: presenterName, reference: this });
  };
}
