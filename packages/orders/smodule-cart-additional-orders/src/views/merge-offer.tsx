import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BannerNotification, useWholePress} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {MergeTarget} from '../state';
import {t} from '../texts';
import {LoaderLayer} from './loader-layer';

export type MergeControls = {
  readonly hideAdditionalOrderItem: (shipmentNumber: string) => void;
  readonly mergeToAdditionalOrder: (shipmentNumber: string, orderNumber: string) => void;
};

type OfferProps = {readonly target: MergeTarget; readonly controls: MergeControls};

/** One order, with what it means to add to it. */
export const MergeOffer = ({target, controls}: OfferProps) => {
  const {styles} = useStyles(stylesheet);
  const {targetShipmentNumber, targetOrderNumber, title, text, buttonText} = target;
  const isLoading = useWholePress(target.isLoading);
  return (
    <View style={styles.offer}>
      <BannerNotification
        title={title}
        description={text}
        action={{
          text: buttonText,
          onPress: () => controls.mergeToAdditionalOrder(targetShipmentNumber, targetOrderNumber),
        }}
        onRequestClose={() => controls.hideAdditionalOrderItem(targetShipmentNumber || '')}
        closeLabel={t('close')}
        prefixTestID="AdditionalOrderOffer"
      />
      {isLoading ? <LoaderLayer /> : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({roundings}) => ({
  offer: {borderRadius: roundings.x8, overflow: 'hidden'},
}));
