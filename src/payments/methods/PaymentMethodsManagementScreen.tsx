import { createRef, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ForceUpdateComponent } from '../../../OvRNLibrary/src/common/base/ForceUpdateComponent';
import { showFocusedFieldIn } from '../../../OvRNLibrary/src/common/inputs/focusedField';
import { LoadingScreen } from '../../../OvRNLibrary/src/common/lists/LoadingScreen';
import { refreshProps } from '../../../OvRNLibrary/src/common/lists/refresh';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { GetAccountInfo } from '../../account/accountFunctions';
import { answerWhileMounted, app } from '../../foundation/appFunctions';
import { cleanUpAll, ExcuteFunction } from '../../foundation/extension';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize } from '../../foundation/looks/styles';
import { IsLoggedIn } from '../../foundation/user/store';
import { isRecord, isValidObject } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { KeyboardSpacer } from '../../platform/keyboardSpacer';
import { StartAnimation } from '../../script/view/controls';
import {
  PaymentMethodsManagement__EditRegisteredMethod,
  PaymentMethodsManagement__FetchRegisteredMethods,
  PaymentMethodsManagement__ToggleEditModeMethod,
} from '../commands';
import { FAILURE_ICON, methodsText, showAdded, showPaymentMethodMessage } from '../messages';
import { editingMethod, setEditingMethod } from '../nickname';
import { PaymentMethodAPIException, type PaymentMethodsListAnswer } from '../records';
import {
  NO_METHODS,
  PAYMENT_METHODS_MANAGEMENT_SCREEN_RERENDER_FUNCTION_NAME,
  reducer,
  toMethods,
  type PaymentMethodLists,
  type PaymentMethodsStoreAction,
} from '../store';
import { EditableRegisteredPaymentMethodListSection } from './EditableRegisteredPaymentMethodListSection';
import { Space } from './list';
import { SupportingPaymentMethodListSection } from './SupportingPaymentMethodListSection';

type Props = { data?: PaymentMethodsListAnswer | PaymentMethodAPIException | null };
type State = { editingMode: boolean; loadingData?: boolean };
type EditMode = { editingMode: boolean; onFinished?: (mode: { editingMode: boolean }) => void };

const hasMethods = (answer: unknown): answer is PaymentMethodsListAnswer =>
  isRecord(answer) && isValidObject(answer.user_payment_methods);

/** The page on which riders add, name, prefer and remove payment methods. */
export class PaymentMethodsManagementScreen extends LoadingScreen<Props, State> {
  static componentName = 'PaymentMethodsManagementScreen';

  state: State = { editingMode: false };
  private area: ForceUpdateComponent | null = null;
  private readonly list = createRef<ScrollView>();
  private lists: PaymentMethodLists = NO_METHODS;
  /** Until the service has answered, two empty lists would tell a rider with cards that there are none. */
  private isKnown = false;

  constructor(props: Props) {
    super(props);
    const { data } = props;
    if (data && !(data instanceof PaymentMethodAPIException)) {
      this.lists = reducer(this.lists, { type: 'REFETCH', payload: data });
      this.isKnown = true;
    }
    this.loadAtOnce({
      reloadFunction: PaymentMethodsManagement__FetchRegisteredMethods,
      initLoading: false,
      successed: (answer) => {
        if (hasMethods(answer)) this.renew(answer);
        else if (!this.isKnown) this.renew({});
      },
    });
  }

  get userPaymentMethods() {
    return this.lists.userPaymentMethods;
  }

  get registrablePaymentMethods() {
    return this.lists.registrablePaymentMethods;
  }

  commands() {
    return {
      UpdateData_PaymentMethodsManagementScreen: this.updateData,
      ReloadPaymentData: this.reload,
      IsPaymentEditingMode: () => this.state.editingMode,
      SetPaymentEditingMode: this.setEditingMode,
      [PAYMENT_METHODS_MANAGEMENT_SCREEN_RERENDER_FUNCTION_NAME]: this.dispatch,
    };
  }

  didMount = (): (() => void) => {
    const withdraw = answerWhileMounted(this.commands());
    if (!this.isKnown) this.reload();
    return cleanUpAll([() => setEditingMethod(), withdraw]);
  };

  private dispatch = ({ action }: { action?: PaymentMethodsStoreAction } = {}): void => {
    this.lists = reducer(this.lists, action);
    if (action?.type === 'REFETCH') this.isKnown = true;
    this.area?.forceUpdate({ withAction: true });
  };

  /** A ride may wait for a payment method. It goes on first, and may close this page. */
  private renew(answer: PaymentMethodsListAnswer): void {
    app.OnRegisterOperation();
    this.dispatch({ action: { type: 'REFETCH', payload: answer } });
  }

  private reload = (): void => this.dataLoader?.refreshData();

  /** The page was asked for again while it is open: a vendor's page has ended. */
  private updateData = ({ data }: { data?: unknown } = {}): void => {
    if (!hasMethods(data)) return;
    if (!this.isKnown) {
      // Nobody knows which of them are new.
      this.renew(data);
      return;
    }
    const known = new Set(this.userPaymentMethods.map(({ id }) => id));
    if (toMethods(data.user_payment_methods).some(({ id }) => !known.has(id))) {
      showAdded();
      GetAccountInfo();
    } else {
      const title = methodsText('ERROR', 'FAILED_TO_REGISTER_PAYMENT_METHOD', 'TITLE');
      showPaymentMethodMessage({ type: 'PUSH_NOTIFICATION', icon: FAILURE_ICON, title });
    }
    this.renew(data);
  };

  /** Phones leave the focus in the field when the header is pressed, so nobody has sent its name yet. */
  private async keepName(): Promise<void> {
    if (editingMethod()?.nickname) await PaymentMethodsManagement__EditRegisteredMethod();
  }

  private setEditingMode = ({ editingMode, onFinished }: EditMode): void => {
    if (!editingMode) void this.keepName().then(this.reload);
    this.setState({ editingMode }, () => {
      void PaymentMethodsManagement__ToggleEditModeMethod({ editingMode });
      ExcuteFunction(onFinished, { editingMode });
      StartAnimation();
    });
  };

  private renderLists = (): ReactNode => {
    const { editingMode, loadingData } = this.state;
    if (!this.isKnown) {
      // Whose login has ended has read that already, and the network is not to blame.
      if (loadingData !== false || !IsLoggedIn()) return null;
      return <StyledText style={styles.failure}>{APP_TEXT('APP_COMMON', 'MESSAGE', 'NETWORK_ERROR')}</StyledText>;
    }
    return (
      <>
        <EditableRegisteredPaymentMethodListSection editingMode={editingMode} methods={this.userPaymentMethods} />
        {!editingMode && (
          <>
            <Space height={ScaleSize(16)} />
            <SupportingPaymentMethodListSection
              methods={this.registrablePaymentMethods}
              registeredMethodsCount={this.userPaymentMethods.length}
            />
          </>
        )}
      </>
    );
  };

  render(): ReactNode {
    const { refreshControl, ListHeaderComponent } = refreshProps({
      onRefresh: this.reload,
      refreshing: this.state.loadingData ?? false,
    });
    return (
      <View style={styles.page}>
        <ScrollView
          ref={this.list}
          refreshControl={refreshControl}
          keyboardShouldPersistTaps="handled"
          style={styles.page}
        >
          <View style={styles.refresh}>{ListHeaderComponent as ReactNode}</View>
          <ForceUpdateComponent
            ref={(area: ForceUpdateComponent | null) => {
              this.area = area;
            }}
            propsRender={this.renderLists}
          />
        </ScrollView>
        <KeyboardSpacer topSpacing={GetIPhoneXBottomSpace()} onToggle={showFocusedFieldIn(this.list)} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  // The panel below is white and would cover the shadow of the button.
  refresh: { zIndex: 1 },
  failure: { textAlign: 'center', padding: 32, lineHeight: 22, color: APP_COLOR.KIVOTER.GREY[800] },
});
