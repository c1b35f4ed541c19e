import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {t} from '../texts';

/** Shown instead of a short list if there are no orders. */
export const EmptyOrders = memo(() => {
  const {styles} = useStyles(stylesheet);
  return <Typography.BodyM style={styles.text}>{t('noOrders')}</Typography.BodyM>;
});

const stylesheet = createStyleSheet(({colors}) => ({text: {color: colors.text.textSecondary}}));
