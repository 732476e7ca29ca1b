import type { ReactNode } from 'react';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { app } from '../../foundation/appFunctions';
import { GetCurNavigation } from '../../navigation/registry';
import { RegisterCreditCard } from '../cards/register';
import type { VendorLink } from '../link';
import { methodsText, showAdded, showPaymentMethodMessage } from '../messages';
import { PaymentMethodAPIException, type PaymentMethodVO } from '../records';
import {
  interpolatePaymentMethodVendorImage,
  PaymentMethodList,
  PaymentMethodListHeader,
  PaymentMethodListItem,
  PaymentMethodListItemSuffix__Badge,
} from './list';
import { connectToSimplePaymentHandler } from './vendorPage';

const registerCard = () =>
  RegisterCreditCard({
    navigation: GetCurNavigation(),
    onRegistered: () => {
      showAdded();
      app.ReloadPaymentData();
    },
  });

type Props = { methods?: PaymentMethodVO[]; registeredMethodsCount: number };

/** What the rider can still add: a card, and the vendors that the service offers. */
export class SupportingPaymentMethodListSection extends SafeMountComponent<Props> {
  static componentName = 'SupportingPaymentMethodListSection';

  /** The link may come when he has left the page. */
  private connect = (link: VendorLink | PaymentMethodAPIException): void => {
    if (!this.isMounted()) return;
    if (link instanceof PaymentMethodAPIException) {
      const message = link.message || methodsText('ERROR', 'FAILED_TO_REGISTER_PAYMENT_METHOD', 'TITLE');
      showPaymentMethodMessage({ type: 'TOAST', message });
    } else connectToSimplePaymentHandler(link, this);
  };

  private renderVendor = (method: PaymentMethodVO): ReactNode => (
    <PaymentMethodListItem
      source={interpolatePaymentMethodVendorImage(method)}
      title={method.title}
      description={method.description}
      onPress={() =>
        app.PaymentMethodsManagement__ConnectToSimplePayment({
          counts: this.props.registeredMethodsCount,
          method,
          onFinished: this.connect,
        })
      }
    >
      {method.badge && <PaymentMethodListItemSuffix__Badge {...method.badge} />}
    </PaymentMethodListItem>
  );

  render(): ReactNode {
    const { methods = [], registeredMethodsCount: counts } = this.props;
    return (
      <PaymentMethodList
        methods={methods}
        renderHeader={() => (
          <PaymentMethodListHeader title={methodsText('LIST', 'AVAILABLE_TO_REGISTER_METHODS__TITLE')} />
        )}
        renderItem={this.renderVendor}
      >
        <PaymentMethodListItem
          source="ADD_NEW_PAYMENT_METHOD"
          title={methodsText('INSTRUCTIONS', 'ADD_NEW_CREDIT_CARD', 'TITLE')}
          description={methodsText('INSTRUCTIONS', 'ADD_NEW_CREDIT_CARD', 'DESCRIPTION')}
          onPress={() => app.ValidationForCountsOfRegisteredPaymentMethods({ counts, onPassed: registerCard })}
        />
      </PaymentMethodList>
    );
  }
}
