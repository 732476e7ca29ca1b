/*
 * Opens the forms found in the script document, the agreement sheets and the ride options, and
 * logs what they report. Nothing is shown until stored data, script data and the API have been set
 * up in that order, since the list of forms is read from the script on render. The listed forms
 * open through `app`; the ride options appear in the page itself, once a vehicle has been fetched
 * for them.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { ShowActionSheet } from '../../../../OvRNLibrary/src/common/popups/actionSheet';
import { GET_MARKER_DETAILS } from '../../../api/ridingRequests';
import { App_RestAPI } from '../../../api/setUp';
import type { Consent } from '../../../forms/agreements';
import { AgreementView } from '../../../forms/AgreementView';
import { CommonAgreementContainer } from '../../../forms/CommonAgreementContainer';
import { FormFieldScriptView } from '../../../forms/FormFieldScriptView';
import { app } from '../../../foundation/appFunctions';
import { GetScriptData } from '../../../foundation/scriptDocument';
import { InitialLoadLocalStorage } from '../../../foundation/stored/records';
import { isRecord, type AnyRecord } from '../../../foundation/values';
import { RenderCancelButton } from '../../../navigation/titleButtons';
import { ShowTitlePopupViewer } from '../../../navigation/viewers';
import { InitScriptData } from '../../../script/engine/loader';
import { GetScript } from '../../../script/engine/scripts';
import { logged } from './events';
import { Example } from './Example';
import { Press } from './Press';

/** A vehicle of the local service that has all options of a ride. */
const VEHICLE = '123456';

/** A form may stand under a key of its own or, by country or gateway, under two. */
const formKeys = (): string[] =>
  Object.entries<AnyRecord>(GetScript('FormFields')).flatMap(([key, entry]) => {
    if (entry.formField) return [key];
    // Without a `formField` of its own, an entry is searched one level down: `Pay` holding forms
    // under `KR` and `US` gives `Pay^KR` and `Pay^US`. `isRecord` keeps plain values out, and an
    // entry with no form adds nothing.
    const keys = Object.keys(entry).filter((name) => isRecord(entry[name]) && entry[name].formField);
    return keys.map((name) => `${key}^${name}`);
  });

const openForm = (formFieldScriptKey: string) => () =>
  app.ShowFormFieldScriptStack({
    formFieldScriptKey,
    navigationProps: { title: formFieldScriptKey },
    formFieldProps: {
      onChanged: logged('onChanged'),
      // Passes on the values alone, so further arguments do not reach the log.
      onSubmit: (values: AnyRecord) => logged('onSubmit')(values),
    },
  });

/** More than the list shows at once. */
const COUPONS = Array.from({ length: 7 }, (_, id) => ({
  id,
  title_with_value: id ? `Weekend coupon (${id}0%)` : 'Ride without coupon',
  ...(id && { end_time: 1830000000 + id * 86400 }),
}));

/** As the sheet before a ride adds the rider's coupons. */
const withCoupons = (vehicle: AnyRecord) => ({
  ...vehicle,
  riding_selector: { ...vehicle.riding_selector, available_coupon: { selected_id: 5, data: COUPONS } },
});

/**
 * Hands `show` the vehicle with seven coupons, ids 0 to 6, of which 5, “Weekend coupon (50%)”, is
 * selected. Id 0 gets no `end_time`, as spreading 0 adds nothing; id 5 ends at 1830000000 + 5 ×
 * 86400 = 1830432000.
 */
const loadVehicle = (show: (vehicle: AnyRecord) => void) =>
  GET_MARKER_DETAILS({
    scooter_number: VEHICLE,
    successed: (vehicle) => vehicle && show(withCoupons(vehicle)),
    failed: logged('failed'),
  });

/** Consent as a sign-up begins with it; the sheet writes into it. */
const openTerms = (country: string) => () => {
  // Made anew for each press, so choices written into it by one sheet do not carry over to the
  // next.
  const notifications: Consent = { all: { agree: true }, sub_list: { marketing_push: { agree: true } } };
  // `close` has a value only once `ShowActionSheet` has returned, so `closeFn` must not run before
  // that.
  const close = ShowActionSheet({
    child: (
      <AgreementView
        agreementsScript={GetScriptData('POPUP_VIEWS', 'app_policy_agreement_popup', country)}
        notifications={notifications}
        closeFn={(result) => {
          // `notifications` is logged next to the result to show what the sheet has written into
          // it.
          logged('closeFn')(result, notifications);
          close();
        }}
      />
    ),
  });
};

const openInsurance = () =>
  ShowTitlePopupViewer({
    Screen: CommonAgreementContainer,
    title: 'Insurance',
    properties: {
      popupKey: 'hanhwa_insurance_booster_popup',
      leftButton: RenderCancelButton({ functionName: 'leftButtonFn' }),
    },
    closeFn: logged('closeFn'),
  });

/** Every form of the script document, and the sheets in which riders agree to something. */
export function FormsPage(): ReactNode {
  const [isLoaded, setLoaded] = useState(false);
  // Unset means the ride options are closed. The button clears a vehicle that is set and otherwise
  // fetches it again.
  const [vehicle, setVehicle] = useState<AnyRecord>();

  useEffect(() => {
    void InitialLoadLocalStorage()
      .then(() => InitScriptData())
      .then(() => {
        // Comes before `setLoaded`, so no button that asks the API can be pressed ahead of it.
        new App_RestAPI().extentionDidMount();
        setLoaded(true);
      });
  }, []);

  // Has to stand below the hooks, which React needs in the same order on every render.
  if (!isLoaded) return null;
  // Left out of the list because this form is given a vehicle as `locationItem`; it has an example
  // of its own below.
  const forms = formKeys().filter((key) => key !== 'RidingFeeSelectView');
  return (
    <>
      <Example title="Forms">
        <Press actions={Object.fromEntries(forms.map((key) => [key, openForm(key)]))} />
      </Example>
      <Example title="Agreements">
        <Press
          actions={{
            ...Object.fromEntries(['KR', 'US', 'TH'].map((country) => [`Terms ${country}`, openTerms(country)])),
            Insurance: openInsurance,
          }}
        />
      </Example>
      <Example title="Ride options">
        <Press actions={{ RidingFeeSelectView: () => (vehicle ? setVehicle(undefined) : loadVehicle(setVehicle)) }} />
        {vehicle && (
          <View style={{ padding: 22 }}>
            <FormFieldScriptView
              scriptKey="RidingFeeSelectView"
              formData={{ locationItem: vehicle }}
              onChanged={logged('onChanged')}
            />
          </View>
        )}
      </Example>
    </>
  );
}
