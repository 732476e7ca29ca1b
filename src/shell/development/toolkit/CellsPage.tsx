/*
 * Shows list cells and form fields inside the toolkit's table sections. The cells come from a
 * constant list and log their title when pressed; the fields come from descriptions that
 * `ShowFormFieldCell` turns into cells, with edits reported by index.
 */
import { useState } from 'react';
import {
  CustomSectionHeader,
  ShowCellBadge,
  ShowCellRightNumber,
  ShowCustomCell,
} from '../../../../OvRNLibrary/src/common/cells/cellContent';
import type { FormField } from '../../../../OvRNLibrary/src/common/kept/formField';
import { ShowFormFieldCell } from '../../../../OvRNLibrary/src/common/kept/ShowFormFieldCell';
import { TableSection } from '../../../../OvRNLibrary/src/common/cells/TableSection';
import { ListCell } from '../../../../OvRNLibrary/src/common/lists/ListCell';
import { logged, logEvent } from './events';
import { Example } from './Example';

/**
 * The titles serve as React keys too, so they have to differ. The footers are made once, when the
 * module loads.
 */
const CELLS = [
  { title: 'Payment method', description: 'Card 1234' },
  { title: 'Coupons', footer: ShowCellBadge(3) },
  { title: 'Credit', footer: ShowCellRightNumber(1500) },
  { title: 'Notices', description: '[@C=#0CB950@W=bold~new]' },
];

/**
 * A function and not a constant, so each mounted page starts from new field objects. `mandatory`
 * is true, false or left out, to cover the three cases.
 */
const fields = (): FormField[] => [
  { type: 'SLTEXT', key: 'Nickname', mandatory: true, placeholder: 'How others see you' },
  { type: 'SLTEXT', key: 'Phone', value: '010-1234-5678' },
  { type: 'MLTEXT', key: 'What happened?', mandatory: false, placeholder: 'Tell us in a few words' },
  { type: 'IMAGE', key: 'Photos', mandatory: true, placeholder: 'Up to five pictures' },
  { type: 'SWITCH', key: 'Answer by e-mail', mandatory: false, value: true, placeholder: 'Or we call you' },
];

export function CellsPage() {
  // `fields` is passed uncalled: React runs it for the first render and keeps the result for later
  // ones.
  const [form] = useState(fields);
  return (
    <>
      <Example title="Table section">
        <TableSection header={<CustomSectionHeader header="MY PAGE" otherControl={ShowCellRightNumber(4)} />}>
          {CELLS.map((cell) => (
            <ListCell key={cell.title} accessory="DisclosureIndicator" onPress={() => logged('onPress')(cell.title)}>
              {ShowCustomCell(cell)}
            </ListCell>
          ))}
        </TableSection>
      </Example>
      <Example title="Form fields">
        <TableSection>
          {form.map((formType, cellIndex) =>
            ShowFormFieldCell({
              formType,
              cellIndex,
              // Only logs: the page itself stores no edit.
              onChangeValue: (index, { value }) => logEvent('onChangeValue', index, value),
            }),
          )}
        </TableSection>
      </Example>
    </>
  );
}
