import {EIllustrations} from '@lmco/dsgn-sstm';
import {ModalCardContent, type ModalCardContentProps, ModalContainer} from '@lmco/dsgn-sstm/views';
import {useNavigation} from '@lmco/smodule-navigation/views';
import {t} from '../texts';
import {CART_CLUSTER_PRODUCT_SALE_INFO_SCREENS as SCREENS} from './ids';

type Props = Pick<ModalCardContentProps, 'title' | 'description' | 'imageSource'> & {readonly name: string};

const SaleInfoModal = ({name, ...content}: Props) => {
  const {goBack} = useNavigation();
  return (
    <ModalContainer
      prefixTestID={name}
      isRoundedTopAndroid
      modalHeader={{type: 'BottomSheetHeader', hasCloseButton: true, onClosePress: goBack, swipeHandle: true}}
      onOverlayPress={goBack}
    >
      <ModalCardContent
        {...content}
        buttons={[
          {
            key: 'close',
            type: 'default',
            size: 'xl',
            buttonStyle: 'secondary',
            title: t('saleInfo.button'),
            onPress: goBack,
          },
        ]}
      />
    </ModalContainer>
  );
};

/** Explains how alcohol and other products for adults are sold. */
export const AdultGoodsSaleTermsModal = () => (
  <SaleInfoModal
    name={SCREENS.ADULT_GOODS_SALE_TERMS_INFO}
    imageSource={EIllustrations.IllustrationMAge18}
    title={t('saleInfo.alcohol.title')}
    description={t('saleInfo.alcohol.description')}
  />
);

/** Explains how to get a prescription drug. */
export const PrescriptionDrugSaleInfoModal = () => (
  <SaleInfoModal
    name={SCREENS.PRESCRIPTION_DRUGS_SALE_INFO}
    title={t('saleInfo.prescription.title')}
    description={t('saleInfo.prescription.description')}
  />
);
