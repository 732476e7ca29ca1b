import { memo, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ForceUpdateComponent } from '../../../OvRNLibrary/src/common/base/ForceUpdateComponent';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { OvTextInput } from '../../../OvRNLibrary/src/common/inputs/OvTextInput';
import { EscapeMarkup } from '../../../OvRNLibrary/src/common/text/markup';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { AddAppLog } from '../../foundation/appLog';
import { ExcuteFunction } from '../../foundation/extension';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize } from '../../foundation/looks/styles';
import { RegisterItemPresenter, type Presenter } from '../../foundation/refresh';
import { isValidNumber } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import {
  PaymentMethodsManagement__EditRegisteredMethod,
  PaymentMethodsManagement__SetModifyingMethod,
} from '../commands';
import { methodsText } from '../messages';
import {
  editingMethod,
  MAX_LENGTH_OF_PAYMENT_METHOD_NICK_NAME,
  PAYMENT_METHODS_MANAGEMENT_CACHE_KEY,
  pendingNickname,
} from '../nickname';
import type { PaymentMethodVO } from '../records';
import {
  glyph,
  interpolatePaymentMethodVendorImage,
  PaymentMethodList,
  PaymentMethodListHeader,
  PaymentMethodListItem,
  Space,
} from './list';
import {
  CROWN_COLOR,
  PaymentMethodListItemSuffix__DeleteButton,
  PaymentMethodListItemSuffix__SetToPrimaryButton,
} from './rowButtons';

/** The method's name while it is typed. Leaving the field sends it. */
export function EditableTitleInputField({ id, title }: { id?: number; title: string }) {
  const typed = (text: string) => {
    const nickname = pendingNickname(text, title);
    if (nickname === '') {
      AddAppLog('EditableTitleInputField > keyPressHandler', `내용이 비었거나 같음 : '${text}' : '${title}'`);
    }
    PaymentMethodsManagement__SetModifyingMethod({ id, nickname });
  };
  return (
    <OvTextInput
      autoFocus
      autoCorrect={false}
      numberOfLines={1}
      placeholder={title}
      accessibilityLabel={title}
      maxLength={MAX_LENGTH_OF_PAYMENT_METHOD_NICK_NAME}
      onChangeText={typed}
      onBlur={() => {
        // The field of another method may be open by now.
        if (editingMethod()?.id === id) void PaymentMethodsManagement__EditRegisteredMethod();
      }}
      style={[styles.input, { width: ScaleSize(126), fontSize: ScaleSize(14) }]}
    />
  );
}

type RowProps = {
  method: PaymentMethodVO;
  isEditable: boolean;
  isEditing: boolean;
  onPress?: (method: PaymentMethodVO) => void;
};

/** Each key that a rider types draws the list anew; the rows stay as they are. */
export const EditablePaymentMethodListItem = memo(({ method, isEditable, isEditing, onPress }: RowProps) => {
  const { id, title, description, isPrimary } = method;
  const crown = isPrimary ? glyph('crown', CROWN_COLOR, APP_TEXT('PICTURE', 'PRIMARY_METHOD')) : undefined;
  const pencil = glyph('pencil', APP_COLOR.KIVOTER.GREY[700], methodsText('NAVIGATION', 'BUTTON_TOGGLE__EDIT'));
  return (
    <PaymentMethodListItem
      source={interpolatePaymentMethodVendorImage(method)}
      title={isEditing ? <EditableTitleInputField id={id} title={title} /> : EscapeMarkup(title)}
      titleSuffix={isEditable ? pencil : crown}
      description={description && EscapeMarkup(description)}
      onPress={isEditable ? () => ExcuteFunction(onPress, method) : undefined}
    >
      {isEditable && [
        <PaymentMethodListItemSuffix__SetToPrimaryButton key="primary" method={method} isEditing={isEditing} />,
        <Space key="gap" width={ScaleSize(12)} />,
        <PaymentMethodListItemSuffix__DeleteButton key="delete" method={method} isEditing={isEditing} />,
        <Space key="end" width={ScaleSize(12)} />,
      ]}
    </PaymentMethodListItem>
  );
});

function toggleField({ id }: PaymentMethodVO): void {
  if (!isValidNumber(id)) return;
  const open = editingMethod();
  const isOpen = open?.id === id;
  // Phones leave the focus in the field when a row is pressed, so nobody has sent its name or closed it yet.
  if (isOpen || open?.nickname) void PaymentMethodsManagement__EditRegisteredMethod();
  if (!isOpen) PaymentMethodsManagement__SetModifyingMethod({ id, nickname: '' });
}

type Props = { editingMode: boolean; methods: PaymentMethodVO[] };

/** The rider's own methods. In edit mode each can be named, preferred and deleted. */
export class EditableRegisteredPaymentMethodListSection extends SafeMountComponent<Props> {
  static componentName = 'EditableRegisteredPaymentMethodListSection';

  private area: Presenter | null = null;

  didMount = (): (() => void) | void => {
    if (!this.area) return undefined;
    return RegisterItemPresenter({
      reference: this.area,
      itemKey: PAYMENT_METHODS_MANAGEMENT_CACHE_KEY.EDITING_METHOD,
      componentName: EditableRegisteredPaymentMethodListSection.componentName,
    });
  };

  private renderMethod = (method: PaymentMethodVO): ReactNode => {
    const { editingMode } = this.props;
    const isEditing = editingMode && isValidNumber(method.id) && editingMethod()?.id === method.id;
    return (
      <EditablePaymentMethodListItem
        method={method}
        isEditable={editingMode}
        isEditing={isEditing}
        onPress={toggleField}
      />
    );
  };

  private renderList = (): ReactNode => (
    <>
      <PaymentMethodList
        methods={this.props.methods}
        renderHeader={() => (
          <PaymentMethodListHeader
            title={methodsText('LIST', 'REGISTERED_METHODS__TITLE')}
            description={methodsText('LIST', 'REGISTERED_METHODS__DESCRIPTION')}
          />
        )}
        renderItem={this.renderMethod}
      />
      {this.props.methods.length === 0 && (
        <StyledText style={styles.none}>
          {APP_TEXT('APP_COMMON', 'CREDIT_CARD', 'NOT_REGISTERED_CREDIT_CARD_TITLE')}
        </StyledText>
      )}
    </>
  );

  render(): ReactNode {
    return (
      <ForceUpdateComponent
        ref={(area: Presenter | null) => {
          this.area = area;
        }}
        propsRender={this.renderList}
      />
    );
  }
}

const styles = StyleSheet.create({
  none: { paddingVertical: 20, textAlign: 'center', fontSize: 14, color: APP_COLOR.KIVOTER.GREY[800] },
  input: {
    height: 28,
    // As high as the name that it stands for, or the row would jump.
    marginTop: -6,
    marginBottom: -2,
    borderBottomWidth: 1,
    borderBottomColor: APP_COLOR.KIVOTER.GREEN[200],
    color: APP_COLOR.KIVOTER.BLACK,
  },
});
