/*
 * Shows how the text components treat markup, links, escaped input, font weights and icons. The
 * samples stand in two tables that the page loops over, and a few single cases are written in
 * place. There is no state; the one callback, on the first link, goes to the list of events.
 */
import { APP_IMAGES } from '../../../foundation/looks/images';
import { OvText } from '../../../../OvRNLibrary/src/common/text/OvText';
import { RenderVectorIcon } from '../../../../OvRNLibrary/src/common/text/icons';
import { EscapeMarkup } from '../../../../OvRNLibrary/src/common/text/markup';
import { StyledText } from '../../../../OvRNLibrary/src/common/text/StyledText';
import * as textStyles from '../../../../OvRNLibrary/src/common/style/textStyles';
import { View } from 'react-native';
import { logged } from './events';
import { Example } from './Example';

const MARKUP = [
  '[@C=green@W=bold~[App Function]] [@W=bold~Login]',
  '[@C=#888888~Lunch Break 12:00~13:00 / ]',
  ' [@S=9~✕ ][@S=13@@W=500~1,500]',
  '{"a":[1]}',
  '[@C=red~abc',
  '[@C=#008F38~Parking Guide][@ICOMOON=12@C=#008F38~arrow_next]',
  `A picture [@IMAGE=45@JSON={"width":45,"height":22,"resizeMode":"contain"}~${String(APP_IMAGES.NEW_FREE_TAG)}] in a text`,
  '주차구역 확인하고 [@W=bold@C=#0CB950~키보 찾기] · ค้นหารถ [@W=bold~ใกล้คุณ] · 🛴 🇰🇷🇹🇭🇺🇸',
];

/**
 * The key is the whole entry as JSON, so `bicycle` may appear twice because it stands under
 * different property names. The map pin names an icon in two sets at once.
 */
const ICONS = [
  { customIconName: 'logo_kivo' },
  { customIconName: 'bell' },
  { featherName: 'map-pin', materialIconName: 'map' },
  { fontAwesomeName: 'bicycle' },
  { fontAwesome5Name: 'bolt' },
  { foundationName: 'trees' },
  { ionIconName: 'bicycle' },
  { simpleLineIconName: 'lock' },
  { materialIconName: 'electric-scooter' },
  { materialCommunityIconName: 'scooter-electric' },
];

export function TextPage() {
  return (
    <>
      <Example title="Markup">
        {MARKUP.map((text) => (
          <StyledText key={text} style={textStyles.DefaultS}>
            {text}
          </StyledText>
        ))}
      </Example>
      <Example title="Link with a handler, and without one">
        <StyledText style={textStyles.DefaultS} onPressLink={logged('onPressLink')}>
          {'I agree to the [@LINK=https://kivo.example/terms@JSON={"textDecorationLine":"underline"}~Terms of Use].'}
        </StyledText>
        <StyledText style={textStyles.DefaultS}>
          {'The [@LINK=https://kivo.example/privacy@C=#4270ED~privacy notice] opens in the app.'}
        </StyledText>
      </Example>
      <Example title="Brackets that a person typed">
        <StyledText style={textStyles.DefaultS}>{`[@W=bold~${EscapeMarkup('[@C=red~Mina]')}] is riding`}</StyledText>
      </Example>
      <Example title="Weights, and one line cut short">
        {(['200', '400', '500', '600', '700'] as const).map((fontWeight) => (
          <OvText key={fontWeight} numberOfLines={1} style={[textStyles.Large1Text, { fontWeight }]}>
            {fontWeight} Kivo brings you home. 키보와 함께 집으로 가요. กลับบ้านกับ Kivo อย่างปลอดภัย
          </OvText>
        ))}
      </Example>
      <Example title="Icons">
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 14, alignItems: 'center' }}>
          {ICONS.map((names) => (
            <View key={JSON.stringify(names)}>{RenderVectorIcon({ vectorIconNames: names, iconSize: 24 })}</View>
          ))}
        </View>
      </Example>
    </>
  );
}
