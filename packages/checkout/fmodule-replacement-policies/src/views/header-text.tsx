import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';

export const HeaderText = () => {
  const {styles} = useStyles(stylesheet);
  return <Typography.BodyL style={styles.text}>{t('modal.content')}</Typography.BodyL>;
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  text: {
    flexShrink: 1,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x4,
    color: colors.text.textSecondary,
  },
}));
