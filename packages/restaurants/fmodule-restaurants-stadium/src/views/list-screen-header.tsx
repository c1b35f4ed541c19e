import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

export const ListScreenHeader = ({onBackPress}: {readonly onBackPress: () => void}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.header}>
      <ButtonRound icon={IconNames.arrowsArrowLeft24} style="white" onPress={onBackPress} />
      <Typography.H3Bold accessibilityRole="header" aria-level={1} numberOfLines={1} style={styles.title}>
        {t('stadiumScreen.title')}
      </Typography.H3Bold>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings}, {insets}) => ({
  header: {
    ...components.rowAI,
    gap: paddings.x8,
    height: paddings.x24,
    marginTop: insets.top + paddings.x6,
    paddingHorizontal: paddings.x8,
  },
  title: {flex: 1, color: colors.text.textPrimary},
}));
