import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, IconCircle, Loader, PressArea, RadioMark, Typography} from '@lmco/dsgn-sstm/views';
import type {ListedAddress} from '@lmco/smodule-account-addresses';
import {composeAddressDetailsString} from '@lmco/smodule-account-addresses';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly address: ListedAddress;
  readonly isChosen: boolean;
  /** Whether the order is being moved to this address. */
  readonly isBusy: boolean;
  /** Name of a retailer from the cart that doesn't deliver here. */
  readonly missingRetailer?: string;
  readonly onPress: (address: ListedAddress) => void;
  readonly onEditPress: (address: ListedAddress) => void;
};

export const getAddressTitle = ({street, building, block}: ListedAddress) =>
  [street, building, block].filter(Boolean).join(', ');

export const AddressItem = memo(
  ({address, isChosen, isBusy, missingRetailer, onPress, onEditPress}: Props) => {
    const details = composeAddressDetailsString(address);
    const hasNotes = [details, address.tagName, missingRetailer].some(Boolean);
    const {styles, theme} = useStyles(stylesheet, {hasNotes});
    const title = getAddressTitle(address);
    const notice = missingRetailer && t('notDelivered', {retailerName: missingRetailer});
    return (
      <View style={styles.row}>
        <PressArea
          role="radio"
          aria-checked={isChosen}
          aria-busy={isBusy}
          accessibilityLabel={[title, details, address.tagName, notice].filter(Boolean).join(', ')}
          onPress={() => onPress(address)}
          style={({pressed}) => [styles.choice, pressed && styles.pressed]}
          testID={`AddressItem-${address.key}`}
        >
          {isBusy ? <Loader size="s" /> : <RadioMark isChecked={isChosen} />}
          <View style={styles.texts}>
            <Typography.BodyL numberOfLines={2}>{title}</Typography.BodyL>
            {details ? (
              <Typography.BodyM style={styles.details} numberOfLines={2}>
                {details}
              </Typography.BodyM>
            ) : null}
            {address.tagName ? (
              <Typography.BodyS style={styles.tag} numberOfLines={1}>
                {address.tagName}
              </Typography.BodyS>
            ) : null}
            {notice ? <Typography.BodyM style={styles.notice}>{notice}</Typography.BodyM> : null}
          </View>
        </PressArea>
        <PressArea
          role="button"
          accessibilityLabel={t('accessibility.edit', {address: title})}
          onPress={() => onEditPress(address)}
          style={({pressed}) => [styles.edit, pressed && styles.pressed]}
          testID={`EditAddress-${address.key}`}
        >
          <IconCircle>
            <Icon name={IconNames.profileEdit16} size={16} color={theme.colors.text.textPrimary} />
          </IconCircle>
        </PressArea>
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  row: {
    flexDirection: 'row',
    paddingLeft: paddings.x8,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      hasNotes: {true: {alignItems: 'flex-start'}, false: {alignItems: 'center'}},
    },
  },
  choice: {
    flex: 1,
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: paddings.x6,
    paddingVertical: paddings.x6,
  },
  pressed: {opacity: 0.6},
  texts: {flex: 1, minWidth: 0, gap: paddings.x1},
  tag: {
    alignSelf: 'flex-start',
    marginTop: paddings.x1,
    paddingHorizontal: paddings.x4,
    paddingVertical: paddings.x1,
    borderRadius: roundings.x4,
    overflow: 'hidden',
    backgroundColor: colors.surface.surfaceSolidSecondary,
    color: colors.text.textSecondary,
  },
  details: {color: colors.text.textSecondary},
  notice: {color: colors.text.textNegative},
  edit: {
    minHeight: 44,
    justifyContent: 'center',
    paddingLeft: paddings.x6,
    paddingRight: paddings.x8,
    variants: {hasNotes: {true: {marginTop: paddings.x3}, false: {}}},
  },
}));
