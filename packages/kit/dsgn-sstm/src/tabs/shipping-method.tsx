import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {Badge, type BadgeProps} from '../badges/badge';
import {Icon} from '../icons/icon';
import {PressArea} from '../pressing/press-area';
import type {IconRecord} from '../text/lookups';
import {PlainText} from '../text/text-by-style';

export interface ShippingMethodItem {
  id: string;
  title: string;
  subTitle?: string;
  badge?: Pick<BadgeProps, 'content' | 'backgroundColor' | 'size'>;
  icon?: IconRecord;
}

export interface ShippingMethodTabProps {
  item: ShippingMethodItem;
  isActive: boolean;
  onPress?: (id: string) => void;
  testID?: string;
}

/** One delivery method with its price or duration. */
export const ShippingMethodTab = memo<ShippingMethodTabProps>(({item, isActive, onPress, testID}) => {
  const {styles} = useStyles(stylesheet, {isActive});
  const {id, title, subTitle, badge, icon} = item;
  return (
    <PressArea
      role="tab"
      aria-selected={isActive}
      testID={combineTestID(testID, id)}
      onPress={() => onPress?.(id)}
      style={styles.tab}
    >
      <View style={styles.line}>
        {icon && <Icon {...icon} />}
        <PlainText style={styles.title} numberOfLines={1}>
          {title}
        </PlainText>
        {badge && <Badge {...badge} />}
      </View>
      {subTitle ? (
        <PlainText style={styles.subTitle} numberOfLines={1}>
          {subTitle}
        </PlainText>
      ) : null}
    </PressArea>
  );
});

export const ShippingMethodSingle = memo<{item: ShippingMethodItem}>(({item: {title, subTitle}}) => {
  const {styles} = useStyles(stylesheet);
  const beside = subTitle && ` ${subTitle}`;
  return (
    <PlainText style={styles.title} numberOfLines={1}>
      {title}
      <PlainText style={styles.beside}>{beside}</PlainText>
    </PlainText>
  );
});

export interface ShippingMethodProps {
  data: readonly ShippingMethodItem[];
  selectedId?: string;
  onItemPress?: (id: string) => void;
  testID?: string;
}

/** Lets the customer choose a delivery method. If there is only one, it is shown as a line of text. */
export const ShippingMethod = memo<ShippingMethodProps>(({data, selectedId, onItemPress, testID}) => {
  const {styles} = useStyles(stylesheet);
  const [first, ...others] = data;
  if (!first) return null;
  if (others.length === 0) return <ShippingMethodSingle item={first} />;
  return (
    <View role="tablist" style={styles.row} testID={testID}>
      {data.map(item => (
        <ShippingMethodTab
          key={item.id}
          item={item}
          isActive={item.id === selectedId}
          onPress={onItemPress}
          testID={testID}
        />
      ))}
    </View>
  );
});

const stylesheet = createStyleSheet(
  ({components, paddings, roundings, typography, shadows, colors: {surface, text}}) => ({
    row: {
      ...components.rowAISB,
      width: '100%',
      borderWidth: paddings.x3,
      borderColor: surface.surfaceSolidSecondary,
      borderRadius: roundings.Rounded,
      backgroundColor: surface.surfaceSolidSecondary,
    },
    tab: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      minHeight: 44,
      paddingHorizontal: paddings.x6,
      borderRadius: roundings.Rounded,
      variants: {isActive: {true: {...shadows.Soft.S, backgroundColor: surface.surfacePrimary}, false: {}}},
    },
    line: {...components.rowAI, gap: paddings.x2},
    title: {...typography.BodyMBold, flexShrink: 1, color: text.textPrimary},
    subTitle: {...typography.BodyS, color: text.textSecondary},
    beside: {...typography.BodyM, color: text.textSecondary},
  }),
);
