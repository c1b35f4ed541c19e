import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly testID?: string | undefined;
  readonly title: string;
  readonly onBackPress: () => void;
};

/** The kind of stores, and the way back. */
export const Header = memo(({testID, title, onBackPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.header} testID={combineTestID(testID, 'HeaderContainer')}>
      <ButtonRound
        size="s"
        style="secondary"
        icon={IconNames.chevronsChevronLeft16}
        accessibilityLabel={t('accessibility.back')}
        onPress={onBackPress}
        prefixTestID={combineTestID(testID, 'HeaderBackButton')}
      />
      <Typography.H3Bold
        role="heading"
        numberOfLines={1}
        style={styles.title}
        testID={combineTestID(testID, 'HeaderTitle')}
      >
        {title}
      </Typography.H3Bold>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, constants, paddings}, {insets}) => ({
  header: {
    ...components.rowAI,
    zIndex: 3,
    minHeight: constants.headerHeight + insets.top,
    gap: paddings.x6,
    paddingTop: insets.top,
    paddingHorizontal: paddings.x8,
    backgroundColor: colors.surface.surfacePrimary,
  },
  title: {flex: 1},
}));
