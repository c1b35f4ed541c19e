import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, ButtonDefault, PageBlock, PageBlocks, Typography} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {ZivavoVavImage} from '@lmco/utils-images/views';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {copyShipmentNumber, goBackMsg, navigateToOrder} from '../messages';
import {moduleDefinition} from '../module';
import type {Refund, RefundPhoto} from '../server';
import {getOrderNumber} from '../server';
import type {RefundDetailsShown} from '../state';
import {selectRefundDetailsScreenState} from '../state';
import {t} from '../texts';
import {RefundItem} from './refund-item';
import {RefundsHeader} from './refunds-list';

export {t} from '../texts';

export const RefundText = ({title, text}: {readonly title: string; readonly text: string | null}) =>
  text ? (
    <View>
      <Typography.BodyMBold>{title}</Typography.BodyMBold>
      <Typography.BodyM>{text}</Typography.BodyM>
    </View>
  ) : null;

type PhotosProps = {readonly photos: readonly RefundPhoto[]; readonly title: string};

export const RefundPhotos = ({photos, title}: PhotosProps) => {
  const {styles} = useStyles(stylesheet);
  const urls = photos.flatMap(({miniUrl}) => miniUrl ?? []);
  if (urls.length === 0) return null;
  return (
    <View style={styles.titled} testID="RefundPhotos">
      <Typography.BodyMBold>{title}</Typography.BodyMBold>
      <View style={styles.photos}>
        {urls.map(uri => (
          <View key={uri} style={styles.photo}>
            <ZivavoVavImage source={{uri}} style={styles.picture} />
            <View style={styles.film} />
          </View>
        ))}
      </View>
    </View>
  );
};

type DetailsProps = {readonly refund: Refund; readonly dispatch: (message: Msg) => void};

export const RefundDetails = ({refund, dispatch}: DetailsProps) => {
  const {styles} = useStyles(stylesheet);
  const {details} = refund;
  const {storeAddress, storeComment, reason, userComment, userAttachedImages} = details;
  const hasPhotos = userAttachedImages.some(({miniUrl}) => miniUrl);
  return (
    <PageBlocks>
      <RefundItem data={refund} />
      {storeAddress || storeComment || reason || userComment || hasPhotos ? (
        <PageBlock style={styles.about}>
          <RefundText title={t('about.storeAddress')} text={storeAddress} />
          <RefundText title={t('about.storeComment')} text={storeComment} />
          <RefundText title={t('about.reason')} text={reason} />
          <RefundText title={t('about.userComment')} text={userComment} />
          <RefundPhotos title={t('about.photos')} photos={userAttachedImages} />
        </PageBlock>
      ) : null}
      <PageBlock style={styles.actions}>
        <ButtonDefault
          size="l"
          buttonStyle="secondary"
          title={t('item.toOrder')}
          onPress={() => dispatch(navigateToOrder(refund))}
          prefixTestID="RefundToOrder"
        />
        <ButtonDefault
          size="l"
          buttonStyle="secondary"
          title={t('item.copy')}
          onPress={() => dispatch(copyShipmentNumber(getOrderNumber(refund)))}
          prefixTestID="RefundCopyNumber"
        />
      </PageBlock>
    </PageBlocks>
  );
};

type Props = Pick<BoundScreenProps<RefundDetailsShown, Msg>, 'state' | 'dispatch'>;

export const RefundDetailsScreen = ({state: {refund}, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  useScreenNameAnnounce(t('details'));
  const goBack = () => dispatch(goBackMsg());
  return (
    <View style={styles.screen} testID="RefundDetailsScreen">
      <RefundsHeader title={t('details')} backTo={t('toList')} onBackPress={goBack} />
      {refund ? (
        <RefundDetails refund={refund} dispatch={dispatch} />
      ) : (
        <BlockNotice text={t('unknown')} buttonText={t('toList')} onPress={goBack} testID="RefundUnknown" />
      )}
    </View>
  );
};

export const RefundDetailsScreenConnect = connectToRoute(
  moduleDefinition,
  RefundDetailsScreen,
  selectRefundDetailsScreenState,
);

const PHOTO_SIZE = 64;

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  about: {gap: paddings.x6},
  actions: {gap: paddings.x4},
  titled: {gap: paddings.x4},
  photos: {...components.row, flexWrap: 'wrap', gap: paddings.x4},
  photo: {...components.hidden, width: PHOTO_SIZE, height: PHOTO_SIZE, borderRadius: roundings.x6},
  picture: {width: PHOTO_SIZE, height: PHOTO_SIZE},
  film: {position: 'absolute', inset: 0, backgroundColor: '#0000000a'},
}));
