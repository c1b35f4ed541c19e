import type {IconName} from '@lmco/dsgn-sstm';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import {formatPrice} from '@lmco/utils-formatters';
import type {AccessibilityRole} from 'react-native';
import {View} from 'react-native';

type Props = {
  readonly title: string;
  readonly titleIcon?: IconName;
  readonly valueIcon?: IconName;
  readonly isBold?: boolean;
  readonly withCurrency?: boolean;
  readonly accessibilityLabel?: string;
  readonly accessibilityRole?: AccessibilityRole;
} & (
  | {readonly isMoney?: true; readonly value: number}
  | {readonly isMoney: false; readonly value: string | number}
);

/** A title on the left, and its value on the right. */
export const ContentRow = ({
  title,
  value,
  titleIcon,
  valueIcon,
  isBold = false,
  withCurrency = true,
  isMoney = true,
  accessibilityLabel,
  accessibilityRole = 'text',
}: Props) => {
  const {styles} = useStyles(stylesheet);
  const Text = isBold ? Typography.BodyMBold : Typography.BodyM;
  const price = isMoney ? formatPrice(value as number, withCurrency) : undefined;
  const renderSide = (text: string | number, icon: IconName | undefined, isQuiet: boolean) => (
    <View style={styles.side}>
      <Text style={isQuiet && !isBold ? styles.quiet : undefined}>{text}</Text>
      {icon ? <Icon name={icon} size={16} /> : null}
    </View>
  );
  return (
    <View
      accessible
      accessibilityLabel={accessibilityLabel}
      accessibilityRole={accessibilityRole}
      style={styles.row}
    >
      {renderSide(title, titleIcon, true)}
      {renderSide(price ? price.rouble + price.penny : value, valueIcon, false)}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  // With a large font, each side may need its own line.
  row: {...components.rowAI, flexWrap: 'wrap', justifyContent: 'space-between', columnGap: paddings.x6},
  side: {...components.rowAI, flexShrink: 1, gap: paddings.x2},
  quiet: {color: colors.text.textSecondary},
}));
