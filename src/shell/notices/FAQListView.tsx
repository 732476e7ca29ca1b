/*
 * Turns categories of questions into menu rows on two levels. A category row carries the finished
 * rows of its questions within its own action, so opening it needs no further request from here. A
 * question row leads to a web page whose address is built from `endPoint` and the id. The rows are
 * plain data: `SubMenuCell` draws those of the first level, and `OnMenuSelected` gets the press.
 */
import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { TableSection } from '../../../OvRNLibrary/src/common/cells/TableSection';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { recordsOf } from '../../foundation/values';
import { OnMenuSelected, type MenuItem } from '../menu/model';
import { SubMenuCell } from '../menu/SubMenuCell';

interface Question {
  id: number | string;
  question: string;
}

interface Category {
  title?: string;
  data?: Question[];
}

interface Props {
  data?: { category?: Category[] };
  /** Address of the answers. */
  endPoint?: string;
}

/**
 * `title` is what the row says and `pageTitle` is what the opened page says. They differ for a
 * question, whose page is headed by its category. `Screen` is a name, not a component.
 */
const row = (title: string, Screen: string, pageTitle: string | undefined, properties: object): MenuItem => ({
  title,
  navigateAction: { functionName: 'ShowStackViewer', props: { Screen, title: pageTitle, properties } },
  cellStyle: { height: 64 },
  cellTitleStyle: systemWeights.semibold,
  cellAccessory: 'DisclosureIndicator',
});

function questionRow({ id, question }: Question, title: string | undefined, endPoint: string | undefined): MenuItem {
  const page = { url: `${endPoint}/${id}`, showProgress: false, zoomable: false };
  const item = row(`[@C=${APP_COLOR.appGreen}~Q  ]${question}`, 'WebViewer', title, page);
  // The title style is spread again, because a bare `{ lineHeight: 20 }` would replace the
  // semibold weight that `row` has set.
  return { ...item, cellTitleStyle: { ...item.cellTitleStyle, lineHeight: 20 } };
}

/** Questions that riders often ask, by category. A category opens its questions, and a question its answer. */
export class FAQListView extends SafeMountComponent<Props> {
  static componentName = 'FAQListView';

  render(): ReactNode {
    const { data, endPoint } = this.props;
    // `flatMap` lets a category without questions vanish by returning an empty array. Of three
    // categories, one of them empty, two rows remain.
    const rows = recordsOf<Category>(data?.category).flatMap(({ title = '', data: questions }) => {
      const menus = recordsOf<Question>(questions).map((question) => questionRow(question, title, endPoint));
      if (menus.length === 0) return [];
      return [row(title, 'SubMenuView', title, { subMenus: [{ sectionHeader: '', menus }] })];
    });
    if (rows.length === 0) return null;
    const padding = { paddingHorizontal: ScaleSize(16), paddingBottom: GetIPhoneXBottomSpace() };
    return (
      <ScrollView contentContainerStyle={padding}>
        <TableSection>
          {rows.map((item, index) => (
            <SubMenuCell key={`faq_${index}`} cellKey={`faq_${index}`} cell={item} onSelected={OnMenuSelected} />
          ))}
        </TableSection>
      </ScrollView>
    );
  }
}
