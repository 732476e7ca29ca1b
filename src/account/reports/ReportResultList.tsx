/*
 * Shows the reports a rider has sent as cards, each ending with the answer or a waiting notice. An
 * abstract class owns the paging and the drawing, while its two exported subclasses supply the
 * request that fetches a page and the headline of a card. Pagination starts from the data prop and
 * calls back into load through a wrapper. The list then draws what this.items holds, so the
 * subclasses keep no rows of their own.
 */
import type { ReactElement, ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../../OvRNLibrary/src/common/lists/LoadingScreen';
import { PlaceHolderFastImage } from '../../../OvRNLibrary/src/common/images/PlaceHolderFastImage';
import { OvFlatList } from '../../../OvRNLibrary/src/common/lists/OvFlatList';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { EscapeMarkup } from '../../../OvRNLibrary/src/common/text/markup';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { tellIfFailed } from '../../api/failureText';
import type { PagedAnswer } from '../../foundation/lists/paging';
import { APP_COLOR } from '../../foundation/looks/colors';
import { PLACE_HOLDERS } from '../../foundation/looks/images';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { isValidArray, isValidString } from '../../foundation/values';
import { TimeStampToString } from '../../foundation/words/formats';
import { APP_TEXT } from '../../foundation/words/texts';
import { VehicleSerialS } from '../../script/view/vehicleSerial';
import { GetReportParkingResultList, GetReportProblemResultList } from '../contentFunctions';

/**
 * Every field is optional, so a card leaves out the vehicle, the content or the photos when their
 * checks fail. Time, headline and answer are drawn regardless.
 */
type Report = {
  id?: number;
  add_time?: number | string;
  scooter_number?: string;
  report_type?: string;
  problems?: string[];
  content?: string;
  images?: string[];
  reply?: string;
};

type Props = { data?: PagedAnswer<Report> };

/**
 * Keys are values of report_type. A value not listed here, the empty default included, falls back
 * to BROKEN_PART in headlineOf.
 */
const TYPES: Record<string, string> = { riding: 'CANT_RENT', return: 'CANT_RETURN' };

const message = (name: string) => APP_TEXT('CS', 'MESSAGE', name);

/** What the rider has reported, with the state of the answer. */
abstract class ReportResultList extends LoadingScreen<Props, { loadingData: boolean }, Report> {
  state = { loadingData: false };
  readonly pagination = this.pageOn({
    data: this.props.data,
    // The arrow looks up load at the moment of the call. The subclasses assign load as a field,
    // which happens only after this initializer has run, so passing this.load directly would hand
    // over undefined.
    reloadFunction: (request) => this.load(request),
    onLoadFinished: tellIfFailed,
  });

  protected abstract load(request: object): void;
  protected abstract headlineOf(report: Report): string;

  /**
   * An arrow field, because it is handed to the list as a bare function and still needs this for
   * headlineOf.
   */
  private renderReport = ({ item }: { item: Report }): ReactElement => {
    const { add_time, scooter_number, content, images, reply } = item;
    // One test decides the colour, the state line and the text below it, so the three cannot
    // contradict each other.
    const isAnswered = isValidString(reply);
    return (
      <View style={styles.card}>
        <View style={styles.line}>
          <StyledText style={[systemWeights.semibold, { fontSize: ScaleSize(14) }]}>
            {TimeStampToString(Number(add_time), 'lll')}
          </StyledText>
          {isValidString(scooter_number) && VehicleSerialS(scooter_number)}
        </View>
        <StyledText numberOfLines={1} style={[styles.bold, { fontSize: ScaleSize(16) }]}>
          {this.headlineOf(item)}
        </StyledText>
        {isValidString(content) && <StyledText style={{ fontSize: ScaleSize(14) }}>{EscapeMarkup(content)}</StyledText>}
        {isValidArray<string>(images) && (
          <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.photos}>
            {images.filter(isValidString).map((source) => (
              <PlaceHolderFastImage
                key={source}
                source={source}
                placeholder={PLACE_HOLDERS.IMAGE_S}
                resizeMode="cover"
                style={styles.photo}
              />
            ))}
          </ScrollView>
        )}
        <View style={styles.answer}>
          <StyledText style={[styles.bold, isAnswered ? styles.done : styles.waiting, { fontSize: ScaleSize(14) }]}>
            {message(isAnswered ? 'CS_RESPONSE_FINISHED' : 'CS_RESPONSE_PREPARERING')}
          </StyledText>
          <StyledText style={[styles.reply, { fontSize: ScaleSize(13), lineHeight: ScaleSize(19) }]}>
            {isAnswered ? EscapeMarkup(reply) : message('CS_RESPONSE_DEFAULT')}
          </StyledText>
        </View>
      </View>
    );
  };

  render(): ReactNode {
    // Without valid items the whole page is left out, its background and padding included.
    if (!isValidArray(this.items)) return null;
    return (
      <View style={styles.page}>
        <OvFlatList
          data={this.items}
          renderItem={this.renderReport}
          contentInset={{ bottom: Math.max(GetIPhoneXBottomSpace(), 12) }}
          {...this.listProps(8)}
        />
      </View>
    );
  }
}

export class ReportProblemResultListView extends ReportResultList {
  static componentName = 'ReportProblemResultListView';

  protected load = GetReportProblemResultList;

  /**
   * For report_type 'return' and problems ['a', 'b'] the result is the CANT_RETURN text followed
   * by ' : a,b'. Without problems the colon still stands, with nothing after it.
   */
  protected headlineOf({ report_type = '', problems }: Report): string {
    const parts = isValidArray(problems) ? problems.join(',') : '';
    return `${APP_TEXT('CS', 'BUTTON', TYPES[report_type] ?? 'BROKEN_PART')} : ${parts}`;
  }
}

export class ReportParkingResultListView extends ReportResultList {
  static componentName = 'ReportParkingResultListView';

  protected load = GetReportParkingResultList;

  /**
   * Ignores the report it is called with: all cards of this list bear the same headline.
   */
  protected headlineOf(): string {
    return APP_TEXT('CS', 'TITLE', 'REPORT_ILLEGAL_PARK');
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: 8, backgroundColor: APP_COLOR.appLGBackground },
  card: {
    marginHorizontal: 12,
    marginBottom: 8,
    padding: 16,
    gap: 10,
    borderRadius: 8,
    backgroundColor: APP_COLOR.appWhite,
    boxShadow: '0 1px 4px #00000014',
  },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  bold: systemWeights.bold,
  photos: { gap: 16 },
  photo: { width: 80, height: 80, borderRadius: 4 },
  answer: { gap: 4, padding: 12, borderRadius: 8, backgroundColor: APP_COLOR.appLGBackground },
  done: { color: APP_COLOR.appGreen },
  waiting: { color: APP_COLOR.appOrange },
  reply: { color: APP_COLOR.appLightText },
});
