import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {ETA_BLOCK_HEIGHT, RestaurantEtaSkeleton} from '@lmco/fmodule-restaurants/views';
import {DeliveryTermsHome} from '@lmco/fmodule-store-conditions/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

const Line = ({text}: {readonly text: string}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.block}>
      <Typography.BodyM numberOfLines={1} style={styles.text}>
        {text}
      </Typography.BodyM>
    </View>
  );
};

/** Nobody can say when the order would come. */
export const RestaurantEtaFailed = memo(() => <Line text={t('etaErrorFull')} />);

type Props = {
  /** Who knows the terms of delivery; nobody yet while it is missing. */
  readonly instanceID: string | null;
  readonly isFailed?: boolean | undefined;
  /** When a closed restaurant opens: that is known before its terms. */
  readonly opening?: string | undefined;
};

/** When the order comes, and for how much. */
export const RestaurantEta = ({instanceID, isFailed = false, opening}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.room}>
      {instanceID ? (
        <DeliveryTermsHome key={instanceID} instanceID={instanceID} />
      ) : opening ? (
        <Line text={opening} />
      ) : isFailed ? (
        <RestaurantEtaFailed />
      ) : (
        <RestaurantEtaSkeleton />
      )}
    </View>
  );
};

const stylesheet = createStyleSheet(({roundings, colors}) => ({
  // The terms are as high: when they come, nothing below them moves.
  room: {justifyContent: 'center', minHeight: 60},
  block: {
    justifyContent: 'center',
    height: ETA_BLOCK_HEIGHT,
    borderTopLeftRadius: roundings.x8,
    borderTopRightRadius: roundings.x8,
    backgroundColor: colors.surface.surfacePrimary,
  },
  text: {textAlign: 'center', color: colors.text.textSecondary},
}));
