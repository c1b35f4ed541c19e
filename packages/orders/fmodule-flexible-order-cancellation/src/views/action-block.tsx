import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly isDisabled: boolean;
  readonly isActionRunning: boolean;
  readonly testID: string;
  readonly onActionButtonPress: () => void;
  readonly onGoBackButtonPress: () => void;
};

export const ActionBlock = ({
  isDisabled,
  isActionRunning,
  testID,
  onActionButtonPress,
  onGoBackButtonPress,
}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.panel} testID={testID}>
      <ButtonDefault
        size="xl"
        buttonStyle="negative"
        title={{text: t('cancelOrder'), style: 'semibold'}}
        isDisabled={isDisabled}
        isLoading={isActionRunning}
        onPress={onActionButtonPress}
        prefixTestID={combineTestID(testID, 'Cancel')}
      />
      <ButtonDefault
        size="xl"
        buttonStyle="secondary"
        title={{text: t('goBackToOrder'), style: 'semibold'}}
        onPress={onGoBackButtonPress}
        prefixTestID={combineTestID(testID, 'GoBack')}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}, {insets}) => ({
  panel: {
    gap: paddings.x4,
    paddingTop: paddings.x2,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x6 + insets.bottom,
    borderTopLeftRadius: roundings.x12,
    borderTopRightRadius: roundings.x12,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
