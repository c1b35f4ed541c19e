import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

type OfferBlockProps = {
  readonly title: string;
  readonly subtitle: string;
  readonly onPress: () => void;
};

const HEIGHT = 40;

/** What the customer pays today, and what they pay later. */
export const OfferBlock = memo(({title, subtitle, onPress}: OfferBlockProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <PressArea
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
      aria-label={`${title}. ${subtitle}`}
      drawnHeight={HEIGHT}
      onPress={onPress}
    >
      <Icon name={IconNames.paymentPaymentInParts24} />
      <View style={styles.texts}>
        <Typography.BodyMBold numberOfLines={1}>{title}</Typography.BodyMBold>
        <Typography.BodyS style={styles.subtitle} numberOfLines={1}>
          {subtitle}
        </Typography.BodyS>
      </View>
      <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
    </PressArea>
  );
});

export const OfferSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.skeleton}>
      <Skeleton padding={0}>
        <Rectangle width="100%" height={32} />
      </Skeleton>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  row: {...components.rowAI, gap: paddings.x6, minHeight: HEIGHT},
  pressed: {opacity: 0.6},
  texts: {flex: 1},
  subtitle: {color: colors.text.textSecondary},
  skeleton: {overflow: 'hidden', borderRadius: roundings.x4},
}));
