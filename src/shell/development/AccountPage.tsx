import { useEffect, useState, type ComponentType } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { SetGlobalFontFamily } from '../../../OvRNLibrary/src/common/text/OvText';
import { InitialLoadLocalStorage } from '../../foundation/stored/records';
import { SetLoggedUserDataStore, SetUserInfo } from '../../foundation/user/login';
import { GetUserDataStoreFieldComponent } from '../../foundation/user/store';
import { InitScriptData } from '../../script/engine/loader';
import { RenderMyLevel } from '../../script/view/myLevel';
import { DevLogViewer } from '../logs/DevLogViewer';
import { UserDevLogSearchView } from '../logs/UserDevLogSearchView';
import { AppLayers } from './toolkit/AppLayers';

SetGlobalFontFamily('Pretendard');

const ACCOUNT = {
  user_id: 17,
  mobile: '01012345678',
  nickname: 'Mina [@]',
  available_deposit: { value: 1500, display_value: '1,500C' },
  new_coupon: 3,
  my_booster: 0,
  card_num: '1234',
  has_driver_license: true,
  notifications: { sub_list: { marketing_push: { agree: true, update_at: '2024-03-02T09:05:07Z' } } },
  primary_pay_method_info: { id: 1, title: 'Card 1234' },
  membership: {
    level: 'green',
    eco_point: 2500,
    table: [
      { level: 'white', points_required: 0, benefits: '-' },
      { level: 'green', points_required: 1000, benefits: '-' },
      { level: 'blue', points_required: 3000, benefits: '-' },
    ],
  },
};

const FIELDS =
  'avatar nickname mobile available_deposit_plus available_deposit_minus new_coupon card_num my_booster ' +
  'primary_pay_method_info^title driver_license_verification_state notifications^sub_list^marketing_push ' +
  'invite_friends_credit_state app_version company_info cs_center isUsingTestServer isUsingTestScript ShowRidingGuide ' +
  'isUsingGoogleMap isUsingCompressedScriptData';

function AccountFields() {
  return (
    <ScrollView style={styles.page} testID="account">
      {RenderMyLevel()}
      {FIELDS.split(' ').map((detailFieldName) => (
        <View key={detailFieldName} style={styles.row}>
          <Text style={styles.name}>{detailFieldName}</Text>
          {GetUserDataStoreFieldComponent({ detailFieldName })}
        </View>
      ))}
    </ScrollView>
  );
}

const VIEWS: Record<string, ComponentType> = { log: DevLogViewer, search: UserDevLogSearchView };

/**
 * Logs a made-up rider in and shows the level panel and every account field that a menu row can name. `?account=log` shows
 * the app log, `?account=search` the search of uploaded ones, which answers testers.
 */
export function AccountPage() {
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    void InitialLoadLocalStorage()
      .then(() => InitScriptData())
      .then(() => SetUserInfo(ACCOUNT.user_id, 'test'))
      .then(() => SetLoggedUserDataStore(ACCOUNT))
      .then(() => setReady(true));
  }, []);
  const Shown = VIEWS[new URLSearchParams(globalThis.location?.search ?? '').get('account') ?? ''] ?? AccountFields;
  return <AppLayers>{isReady && <Shown />}</AppLayers>;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#ffffff' },
  row: {
    minHeight: 52,
    padding: 10,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderTopWidth: 1,
    borderTopColor: '#00000011',
  },
  name: { fontFamily: 'Pretendard', fontSize: 11, color: '#888888', flexShrink: 1 },
});
