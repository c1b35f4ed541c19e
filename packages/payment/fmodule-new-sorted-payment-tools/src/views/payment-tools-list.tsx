import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, LineControlRadio, Typography} from '@lmco/dsgn-sstm/views';
import type {PaymentTool as Tool} from '@lmco/smodule-payments';
import {extractLastFourDigits, isDisabled} from '@lmco/smodule-payments';
import {memo, useCallback, useMemo, useState} from 'react';
import {View} from 'react-native';
import {tCard, tWays} from '../card-texts';
import {getAccessibilityLabel, getToolHint, getToolTitle, spellOutBadge} from '../titles';
import {CARD_DISABLED_OPACITY, DEFAULT_LOGO_HEIGHT, DEFAULT_LOGO_WIDTH} from './measures';
import {ToolLogo} from './tool-logo';

type SelectedPaymentToolProps = {
  readonly selectedPaymentTool?: Tool | null | undefined;
  readonly onPress: () => void;
};

/** The selected tool, with a button to choose another one. */
export const SelectedPaymentTool = ({selectedPaymentTool: tool, onPress}: SelectedPaymentToolProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.selected}>
      <ToolLogo uri={tool?.logo} />
      <Typography.BodyMBold style={styles.name}>{tool ? getToolTitle(tool) : ''}</Typography.BodyMBold>
      <ButtonRound
        icon="chevronsChevronRight16"
        style="white"
        onPress={onPress}
        accessibilityLabel={tCard('paymentInstrumentButtonAccessibilityLabel')}
      />
    </View>
  );
};

type PaymentToolProps = {
  readonly item: Tool;
  readonly isChecked: boolean;
  readonly onChange: (item: Tool) => void;
  readonly testID?: string | undefined;
};

export const PaymentTool = memo<PaymentToolProps>(({item, isChecked, onChange, testID}) => {
  const isToolDisabled = isDisabled(item);
  const {styles} = useStyles(stylesheet, {isToolDisabled});
  const {logo, name} = item;
  const notes = [spellOutBadge(item.badges[0]?.text), getToolHint(item)].filter(Boolean);
  const description = item.disabledSelectionText || notes.join('. ') || undefined;
  // Screen readers can't read the dots in the name.
  const lastDigits = extractLastFourDigits(name);
  const label = lastDigits && [getAccessibilityLabel({lastDigits, title: name}), description];
  const image = useMemo(
    () => ({image: {uri: logo ?? undefined}, width: DEFAULT_LOGO_WIDTH, height: DEFAULT_LOGO_HEIGHT}),
    [logo],
  );
  return (
    <View style={styles.line}>
      <LineControlRadio
        size="m"
        image={image}
        title={{text: getToolTitle(item), style: 'semibold'}}
        description={description}
        accessibilityLabel={label ? label.filter(Boolean).join('. ') : undefined}
        isChecked={isChecked}
        onPress={() => onChange(item)}
        prefixTestID={testID}
      />
    </View>
  );
});

type PaymentToolsListProps = {
  readonly data: readonly Tool[];
  /** The tool that is checked when the list opens. */
  readonly selectedTool?: Tool | null | undefined;
  readonly onSelect: (tool: Tool) => void;
  readonly testID?: string;
};

export const PaymentToolsList = ({data, selectedTool, onSelect, testID}: PaymentToolsListProps) => {
  const [checkedId, setCheckedId] = useState(selectedTool?.id);
  const change = useCallback(
    (tool: Tool) => {
      // A press on a tool that can't be chosen only shows the reason.
      if (!isDisabled(tool)) setCheckedId(tool.id);
      onSelect(tool);
    },
    [onSelect],
  );
  return (
    <View role="radiogroup" aria-label={tWays('title')} testID={testID}>
      {data.map(tool => (
        <PaymentTool
          key={tool.id}
          item={tool}
          isChecked={tool.id === checkedId}
          onChange={change}
          testID={testID && `${testID}_${tool.kind}`}
        />
      ))}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  selected: {...components.rowAISB, minHeight: 48, gap: paddings.x6},
  name: {flex: 1},
  line: {
    minHeight: 60,
    justifyContent: 'center',
    paddingVertical: paddings.x4,
    // The row adds space around its image. This aligns the logos with the title above.
    marginLeft: -paddings.x3,
    variants: {isToolDisabled: {true: {opacity: CARD_DISABLED_OPACITY}}},
  },
}));
