import { createElement } from 'react';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { showBusy, type EndBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowActionSheet } from '../../../OvRNLibrary/src/common/popups/actionSheet';
import { GetServiceCountryCode } from '../../foundation/place/serviceCountry';
import { GetScriptData } from '../../foundation/scriptDocument';
import { CloneObject, type AnyRecord } from '../../foundation/values';
import { FindDynamicComponent } from '../../script/engine/components';

/** What the rider has consented to, as the service stores it. */
export type Consent = { all: { agree: boolean }; sub_list: Record<string, { agree: boolean }> };

/** Nobody agrees to advertising unasked: some countries' sheets have no box for it. */
const askedNothing = (): Consent => ({ all: { agree: true }, sub_list: { marketing_push: { agree: false } } });

const termsOfCountry = (): unknown => {
  const country = GetServiceCountryCode().toUpperCase();
  const popup = (code: string) => GetScriptData<AnyRecord>('POPUP_VIEWS', 'app_policy_agreement_popup', code);
  return popup(country) ?? popup('US');
};

/** Shows the terms of the country. `onAgreed` gets the consent once the sheet has gone; closed otherwise nothing happens. */
export function showTerms(navigation: Navigation | undefined, onAgreed: (consent: Consent) => void): void {
  const notifications = askedNothing();
  let agreed: Consent | undefined;
  let endBusy: EndBusy | undefined;
  const close = ShowActionSheet({
    navigation,
    modal: false,
    child: createElement(FindDynamicComponent('AgreementView'), {
      navigation,
      notifications,
      agreementsScript: termsOfCountry(),
      closeFn: (values?: AnyRecord) => {
        if (!values || agreed) return;
        // Kept here: a back press while the sheet leaves would replace its result with nothing.
        agreed = CloneObject(notifications) as Consent;
        endBusy = showBusy();
        close(values);
      },
    }),
    onClosed: () => {
      endBusy?.();
      if (agreed) onAgreed(agreed);
    },
  });
}
