import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {Illustration, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

/** Shown if there are no reviews. Invites a customer who has bought the product to write the first one. */
export const NoReviewsSection = ({isPurchased}: {readonly isPurchased: boolean}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row} testID="NoReviews">
      <Illustration
        source={EIllustrations.IllustrationRedesignZeroScreenEmpty}
        width={80}
        height={80}
        preserveAspectRatio
      />
      <View style={styles.texts}>
        <Typography.BodyLBold>{t('noReviews.title')}</Typography.BodyLBold>
        <Typography.BodyM style={styles.quiet}>
          {t(isPurchased ? 'noReviews.purchasedDesc' : 'noReviews.notPurchasedDesc')}
        </Typography.BodyM>
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  row: {...components.rowAI, gap: paddings.x8},
  texts: {flex: 1, gap: paddings.x2},
  quiet: {color: colors.text.textSecondary},
}));
