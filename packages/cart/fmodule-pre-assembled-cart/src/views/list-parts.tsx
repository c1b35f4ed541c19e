import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, CheckboxLabeled, ImageWithFallback, usePicture} from '@lmco/dsgn-sstm/views';
import {formatRoublesWithKopecks} from '@lmco/utils-formatters';
import {combineTestID} from '@lmco/utils-views';
import {View} from 'react-native';
import {t} from '../texts';

type RetailerInfoProps = {
  readonly retailerLogoImage: string | undefined;
  readonly retaileBackgroundColor: string | undefined;
  readonly testID?: string;
};

export const RetailerInfo = ({retailerLogoImage, retaileBackgroundColor, testID}: RetailerInfoProps) => {
  const {styles} = useStyles(stylesheet);
  const source = usePicture(retailerLogoImage);
  return (
    <View style={[styles.plate, {backgroundColor: retaileBackgroundColor}]} testID={testID}>
      <ImageWithFallback source={source} resizeMode="contain" style={styles.logo} />
    </View>
  );
};

type SelectAllControlProps = {
  readonly isChecked: boolean;
  readonly onValueChange: (isChecked: boolean) => void;
  readonly testID?: string;
};

export const SelectAllControl = ({isChecked, onValueChange, testID}: SelectAllControlProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.selectAll}>
      <CheckboxLabeled
        isChecked={isChecked}
        onValueChange={onValueChange}
        label={{text: t('selectAll'), size: 's', style: 'bold'}}
        accessibilityLabel={t('accessibility.selectAllButton')}
        prefixTestID={combineTestID(testID, 'SelectAll')}
      />
    </View>
  );
};

type ActionBlockProps = {
  /** The price of the products that a press adds to the cart, in roubles. */
  readonly total: number;
  readonly isDisabled: boolean;
  readonly isLoading: boolean;
  readonly onActionButtonPress: () => void;
  readonly testID?: string;
};

export const ActionBlock = ({
  total,
  isDisabled,
  isLoading,
  onActionButtonPress,
  testID,
}: ActionBlockProps) => {
  const {styles} = useStyles(stylesheet);
  const sum = formatRoublesWithKopecks(total);
  return (
    <View style={styles.action}>
      <ButtonDefault
        size="xl"
        title={{text: isDisabled ? t('addToCart') : t('addToCartFor', {sum}), style: 'semibold'}}
        accessibilityLabel={isDisabled ? t('accessibility.addAll') : t('accessibility.addAllFor', {sum})}
        isDisabled={isDisabled}
        isLoading={isLoading}
        onPress={onActionButtonPress}
        prefixTestID={testID}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}, {insets}) => ({
  plate: {alignSelf: 'center', padding: paddings.x3, borderRadius: roundings.x6},
  logo: {width: 125, height: 32},
  selectAll: {
    paddingLeft: paddings.x8,
    paddingVertical: paddings.x6,
    marginTop: paddings.x4,
    marginBottom: paddings.x6,
  },
  action: {
    maxHeight: 80,
    marginTop: -paddings.x12,
    paddingVertical: paddings.x6,
    paddingHorizontal: paddings.x8,
    marginBottom: insets.bottom,
    borderTopLeftRadius: roundings.x12,
    borderTopRightRadius: roundings.x12,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
