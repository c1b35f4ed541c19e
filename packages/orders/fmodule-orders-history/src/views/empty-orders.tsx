import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {t} from '../texts';

/** In place of a short list without rows. */
export const EmptyOrders = memo(() => {
  const {styles} = useStyles(stylesheet);
  return <Typography.BodyM style={styles.text}>{t('noOrders')}</Typography.BodyM>;
});

const stylesheet = createStyleSheet(({colors}) => ({text: {color: colors.text.textSecondary}}));
