import { useEffect, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { GET_MARKER_DETAILS } from '../../../api/ridingRequests';
import { App_RestAPI } from '../../../api/setUp';
import { FormFieldScriptView } from '../../../forms/FormFieldScriptView';
import { ExcuteAppFunction } from '../../../foundation/appFunctions';
import { InitialLoadLocalStorage } from '../../../foundation/stored/records';
import { isRecord, type AnyRecord } from '../../../foundation/values';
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
    const keys = Object.keys(entry).filter((name) => isRecord(entry[name]) && entry[name].formField);
    return keys.map((name) => `${key}^${name}`);
  });

const openForm = (formFieldScriptKey: string) => () =>
  ExcuteAppFunction('ShowFormFieldScriptStack', {
    formFieldScriptKey,
    navigationProps: { title: formFieldScriptKey },
    formFieldProps: {
      onChanged: logged('onChanged'),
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

const loadVehicle = (show: (vehicle: AnyRecord) => void) =>
  GET_MARKER_DETAILS({
    scooter_number: VEHICLE,
    successed: (vehicle) => vehicle && show(withCoupons(vehicle)),
    failed: logged('failed'),
  });

/** Every form of the script document, and the sheets in which riders agree to something. */
export function FormsPage(): ReactNode {
  const [isLoaded, setLoaded] = useState(false);
  const [vehicle, setVehicle] = useState<AnyRecord>();

  useEffect(() => {
    void InitialLoadLocalStorage()
      .then(() => InitScriptData())
      .then(() => {
        new App_RestAPI().extentionDidMount();
        setLoaded(true);
      });
  }, []);

  if (!isLoaded) return null;
  const forms = formKeys().filter((key) => key !== 'RidingFeeSelectView');
  return (
    <>
      <Example title="Forms">
        <Press actions={Object.fromEntries(forms.map((key) => [key, openForm(key)]))} />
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
