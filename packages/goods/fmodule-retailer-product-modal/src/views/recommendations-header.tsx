import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';

export const RecommendationsHeader = ({onRecsTitlePress}: {readonly onRecsTitlePress: () => void}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea onPress={onRecsTitlePress} style={({pressed}) => [styles.row, pressed && styles.pressed]}>
      <Typography.H5Bold style={styles.title}>{t('recommendationsTitle')}</Typography.H5Bold>
      <Icon name={IconNames.chevronsChevronRight16} size={16} />
    </PressArea>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAISB, gap: paddings.x4, minHeight: 44},
  pressed: {opacity: 0.6},
  title: {flexShrink: 1},
}));
