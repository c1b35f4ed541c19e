import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {t} from '../texts';

export const LegalLine = memo(({onPress}: {readonly onPress: () => void}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <Typography.BodyS style={styles.text}>
      {t('legal')}
      <Typography.BodyS
        style={styles.link}
        role="link"
        aria-label={t('accessibility.legal')}
        onPress={onPress}
        testID="PromoCodeInfo.Legal"
      >
        {t('legalButton')}
      </Typography.BodyS>
    </Typography.BodyS>
  );
});

const stylesheet = createStyleSheet(({colors}) => ({
  text: {textAlign: 'center', color: colors.text.textSecondary},
  link: {color: colors.text.textPrimary, textDecorationLine: 'underline'},
}));
