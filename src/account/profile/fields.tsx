/** What a menu row shows for its `detailFieldName`: one account field, or a setting of the tester page. */
import type { ReactNode } from 'react';
import { Image, StyleSheet, View, type ImageSourcePropType, type TextStyle } from 'react-native';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { ToggleSwitch } from '../../../OvRNLibrary/src/common/buttons/ToggleSwitch';
import { Avatar } from '../../../OvRNLibrary/src/common/images/Avatar';
import { rowCenter } from '../../../OvRNLibrary/src/common/style/constants';
import { ReadMarkup } from '../../../OvRNLibrary/src/common/text/markup';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { app } from '../../foundation/appFunctions';
import { GetBackend, StoredServerType } from '../../foundation/backend';
import { APP_COLOR } from '../../foundation/looks/colors';
import { DayText } from '../../foundation/words/dates';
import { APP_IMAGES } from '../../foundation/looks/images';
import { GetLocalCacheValue, GetLocalStorageValue } from '../../foundation/stored/records';
import { GetScriptData } from '../../foundation/scriptDocument';
import { ScaleSize } from '../../foundation/looks/styles';
import { APP_TEXT } from '../../foundation/words/texts';
import { CurrentUserDataStore, type UserDataStore } from '../../foundation/user/store';
import { getValidObject, isRecord, isValidArray, isValidString, type AnyRecord } from '../../foundation/values';
import { versionText } from '../../foundation/version';
import { TogglePushNotification } from '../../script/commands/pushSetting';
import { GetScript } from '../../script/engine/scripts';
import { IsUsingGoogleMap } from '../../script/engine/switches';
import { DynamicComponentView } from '../../script/view/DynamicComponentView';
import { fieldText } from './fieldTexts';
import { FieldPresenter } from './FieldPresenter';

const { GREEN, SUB_RED } = APP_COLOR.KIVOTER;

/**
 * Draws whatever `fieldText` says about the path, in dark text unless that names a colour.
 */
function TextField({ store, path }: { store: UserDataStore; path: string }) {
  // The account is looked up inside `draw`, not outside, because a reload replaces the record that
  // the row was made with.
  const draw = () => {
    const { text, color = APP_COLOR.appDarkText } = fieldText(CurrentUserDataStore(store), path);
    return isValidString(text) ? <StyledText style={[styles.text, { color }]}>{text}</StyledText> : null;
  };
  // Listens under the first part of the path: 'primary_pay_method_info^title' is drawn again with
  // 'primary_pay_method_info'.
  return <FieldPresenter itemKey={path.split('^')[0]} presenterName="UserDataText" propsRender={draw} />;
}

/** The first line of a title, without its markup. */
const spoken = (title = ''): string =>
  ReadMarkup(title)
    .map(({ text }) => text)
    .join('')
    .split('\n')[0];

/** Touches belong to the row around it; keyboard and screen reader find the switch itself, under the row's title. */
function AgreementSwitch({ store, path, title }: { store: UserDataStore; path: string; title?: string }) {
  // 'notifications^sms^night' gives ['sms', 'night']. The same keys find the entry and name it in
  // the toggle, and the last one, 'night', is the key to redraw by.
  const notificationKeys = path.split('^').slice(1);
  const draw = () => {
    // Read at each drawing from the current account, so the switch shows the stored answer and
    // keeps no state here. Without an entry the row shows no switch at all.
    const entry = getValidObject(CurrentUserDataStore(store).notifications, ...notificationKeys);
    if (!isRecord(entry)) return null;
    // Only a real `true` counts as agreed; the date is shown in that case alone.
    const agreed = entry.agree === true;
    // A narrow row may part the words from the date, but not the day from its month.
    const date = agreed ? DayText(entry.update_at).replaceAll(' ', '\u00A0') : '';
    return (
      <View style={[rowCenter, styles.untouched]}>
        {date !== '' && (
          <StyledText style={styles.date}>{`${APP_TEXT('ACCOUNT', 'TITLE', 'AGREE_DATE')} ${date}`}</StyledText>
        )}
        <ToggleSwitch
          value={agreed}
          accessibilityLabel={spoken(title)}
          onToggle={(agree) => TogglePushNotification({ notificationKeys, agree })}
        />
      </View>
    );
  };
  // The whole path is part of the presenter's name, so two switches whose last key is the same
  // still differ.
  return (
    <FieldPresenter itemKey={notificationKeys.at(-1) ?? ''} presenterName={`MyLevel_${path}`} propsRender={draw} />
  );
}

function TextBadge({ text, background, color }: { text: string; background: string; color: string }) {
  return (
    <View style={[styles.badge, { backgroundColor: background }]}>
      <StyledText style={[styles.badgeText, { color }]}>{text}</StyledText>
    </View>
  );
}

/**
 * Goes by truthiness, as the values come from switches and stored settings: one that was never
 * stored counts as off.
 */
const onOffBadge = (on: unknown, texts: { on: string; off: string }) =>
  on ? (
    <TextBadge text={texts.on} background={SUB_RED} color={APP_COLOR.appWhite} />
  ) : (
    <TextBadge text={texts.off} background={GREEN[100]} color={APP_COLOR.KIVOTER.BLACK} />
  );

function ServerType() {
  // Both the style and its two colours may be absent; each colour has its own fallback, so a style
  // with only one of them works.
  const style = GetBackend<AnyRecord>('style');
  return (
    <TextBadge
      text={GetBackend('title') ?? StoredServerType()}
      background={style?.appTitleColor ?? APP_COLOR.appGreen}
      color={style?.buttonTitleColor ?? APP_COLOR.KIVOTER.BLACK}
    />
  );
}

function ScriptType() {
  // Without a stored choice the type is 'live', and its details are looked up under
  // 'SCRIPT_DATA_INFOS^live'. Lacking those, the badge shows the type itself and the version stays
  // empty.
  const type = GetLocalStorageValue<string>('SCRIPT_TYPE') ?? 'live';
  const info = GetLocalCacheValue<AnyRecord>(`SCRIPT_DATA_INFOS^${type}`) ?? {};
  return (
    <View style={styles.end}>
      <View style={[rowCenter, styles.gap]}>
        <StyledText style={styles.version}>{info.version ?? ''}</StyledText>
        <TextBadge
          text={info.title ?? type}
          background={info.color ?? APP_COLOR.appGreen}
          color={APP_COLOR.KIVOTER.BLACK}
        />
      </View>
      {isValidString(info.description) && <StyledText style={styles.description}>{info.description}</StyledText>}
    </View>
  );
}

function CompanyInfo() {
  // Texts and styles come from the same script section. The script's styles stand second in the
  // arrays below, so they win over the local ones.
  const part = (name: string) => GetScriptData('SERVER_INFO', 'company_info', name);
  return (
    <View>
      <StyledText style={[styles.companyTitle, part('titleStyle')]}>{part('title') ?? ''}</StyledText>
      <StyledText style={[styles.companyText, part('descriptionStyle')]}>{part('description') ?? ''}</StyledText>
    </View>
  );
}

/**
 * Text key, picture and action of each button, in the order shown. The actions are taken from
 * `app` when this module loads. `as const` keeps the names as literal types, so that the picture's
 * name can index `APP_IMAGES`.
 */
const SERVICE_BUTTONS = [
  ['REQUEST_CHAT', 'CHAT_ICON', app.ShowChatScreen],
  ['REQUEST_PHONE_CALL', 'TORVAN_CALL_ICON_01', app.CallCSCenter],
  ['REQUEST_INSURANCE', 'TORVAN_CALL_ICON_02', app.ShowInsuranceGuidePopup],
] as const;

function ServiceCentre() {
  // A script with entries replaces the whole built-in block, including the policy text; the
  // buttons appear only when there is none.
  const scripts = GetScript('Others^CS_Center');
  if (isValidArray(scripts)) return <DynamicComponentView scripts={scripts} />;
  return (
    <View style={styles.centre}>
      {SERVICE_BUTTONS.map(([text, image, open]) => (
        <View key={text}>
          {ShowColorButton({
            text: APP_TEXT('CS', 'BUTTON', text),
            image: <Image source={APP_IMAGES[image] as ImageSourcePropType} style={styles.buttonImage} />,
            buttonHeight: ScaleSize(56),
            buttonColor: GREEN[200],
            // Wrapped so that the action gets no arguments from the button.
            onButtonPress: () => open(),
          })}
        </View>
      ))}
      <StyledText style={styles.policy}>{APP_TEXT('CS', 'MESSAGE', 'CS_REQUEST_POLICY')}</StyledText>
    </View>
  );
}

const InviteCredit = () => (
  <View style={[rowCenter, styles.credit]}>
    <Image source={APP_IMAGES.INVITE_CREDIT as ImageSourcePropType} style={styles.creditImage} />
    <StyledText style={styles.creditText}>{APP_TEXT('ACCOUNT', 'TITLE', 'CREDIT')}</StyledText>
  </View>
);

/**
 * Fields with a drawing of their own, by `detailFieldName`. These are functions, so an element is
 * made only for the row that asks. Most are drawn just with their row; `ShowRidingGuide` sits in a
 * presenter and can be refreshed by its key.
 */
const FIELDS: Record<string, (store: UserDataStore) => ReactNode> = {
  avatar: (store) => <Avatar size={36} imageUrl={store.avatar} defaultAvatar={APP_IMAGES.DEFAULT_PROFILE} />,
  invite_friends_credit_state: () => <InviteCredit />,
  app_version: () => (
    <StyledText numberOfLines={1} style={styles.appVersion}>
      {versionText()}
    </StyledText>
  ),
  company_info: () => <CompanyInfo />,
  cs_center: () => <ServiceCentre />,
  isUsingTestServer: () => <ServerType />,
  isUsingTestScript: () => <ScriptType />,
  isUsingGoogleMap: () => onOffBadge(IsUsingGoogleMap(), { on: '구글지도', off: '네이버지도' }),
  isUsingCompressedScriptData: () =>
    onOffBadge(GetLocalStorageValue('USE_COMPRESSION_SCRIPT_DATA'), { on: '압축파일 사용', off: '기존파일 사용' }),
  // The cached value is read inside `propsRender`, so a refresh shows the new setting and not the
  // one from the first drawing.
  ShowRidingGuide: () => (
    <FieldPresenter
      itemKey="ShowRidingGuide"
      presenterName="ShowRidingGuide"
      propsRender={() => onOffBadge(GetLocalCacheValue('ShowRidingGuide'), { on: '항상보이기', off: '한번만보이기' })}
    />
  ),
};

/** Where the passes row leads: to the rider's own passes, or without any to those on sale. */
export function boosterAction(store: UserDataStore): AnyRecord {
  // An absent count is taken as 0 and leads to the passes on sale.
  const showPurchasedBooster = (store.my_booster ?? 0) > 0;
  // One flag sets both the list to load and the property of the screen, so the two cannot
  // disagree: with `my_booster` at 1 they are 'purchased' and true, with 0 'products' and false.
  return {
    functionName: 'ShowStackViewer',
    dataLoadingFunction: {
      functionName: 'GetBoosterList',
      props: {
        GetPropsName: 'GetAPIProps',
        ShowIndicator: {},
        type: showPurchasedBooster ? 'purchased' : 'products',
      },
    },
    props: {
      Screen: 'BoosterList',
      title: APP_TEXT('APP_MENU', 'MY_MENU', 'Main_Booster', 'title'),
      properties: { showPurchasedBooster },
    },
  };
}

/**
 * Tried in order: a drawing of its own, then a switch for paths that begin with 'notifications',
 * then plain text. The last also takes unknown paths, which may draw nothing. `title` is used only
 * by the switch, as its spoken label.
 */
export function fieldComponent(store: UserDataStore, path: string, title?: string): ReactNode {
  // An own-property check, so that a path named like a method of the prototype falls through to
  // the text.
  if (Object.prototype.hasOwnProperty.call(FIELDS, path)) return FIELDS[path](store);
  if (path.startsWith('notifications')) return <AgreementSwitch store={store} path={path} title={title} />;
  return <TextField store={store} path={path} />;
}

/**
 * Spread into the styles of the app version and the policy text, so both stay alike.
 */
const small: TextStyle = { fontSize: ScaleSize(12), color: APP_COLOR.appLightText };

/**
 * `untouched` switches pointer events off for the date and the switch together, which lets a touch
 * reach the row around them.
 */
const styles = StyleSheet.create({
  text: { fontSize: ScaleSize(14), fontWeight: '600', textAlign: 'center' },
  untouched: { pointerEvents: 'none', flexShrink: 1 },
  date: { fontSize: ScaleSize(11), color: GREEN[200], marginRight: 8, flexShrink: 1, textAlign: 'right' },
  badge: { borderRadius: 4, paddingHorizontal: 8, paddingVertical: 4, alignSelf: 'flex-end' },
  badgeText: { fontSize: 14 },
  gap: { gap: 8 },
  end: { alignItems: 'flex-end' },
  version: { fontSize: 12, fontWeight: '300' },
  description: { fontSize: 10, fontWeight: '300', marginTop: 4 },
  appVersion: { ...small, textAlign: 'right' },
  companyTitle: { fontSize: 14, fontWeight: '600' },
  companyText: { fontSize: 12, fontWeight: '400', marginTop: 6 },
  centre: { gap: 10, alignSelf: 'stretch' },
  buttonImage: { width: 30, height: 30, marginRight: 8 },
  policy: { ...small, marginTop: 6 },
  credit: {
    backgroundColor: APP_COLOR.appWeakGreen,
    borderRadius: 4,
    paddingHorizontal: 6,
    paddingVertical: 3,
    gap: 4,
  },
  creditImage: { width: 16, height: 16 },
  creditText: { fontSize: ScaleSize(12), fontWeight: 'bold', color: GREEN[200] },
});
