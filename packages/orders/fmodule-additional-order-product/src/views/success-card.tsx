import {EIllustrations} from '@lmco/dsgn-sstm';
import type {ModalCardContentProps} from '@lmco/dsgn-sstm/views';
import {ModalCardContent} from '@lmco/dsgn-sstm/views';
import {ModalContainer} from '@lmco/effects-bottom-sheet/views';
import {t} from '../texts';

type Props = {
  /** Total of the whole order in roubles. */
  readonly price: number;
  readonly title?: string | undefined;
  readonly image?: ModalCardContentProps['imageSource'];
  readonly onClose: () => void;
  readonly onPressLink: () => void;
};

const TEST_ID = 'AdditionalOrderModalSuccess';

/** Says that the products were added, and shows the new total of the order. */
export const AdditionalOrderModalSuccess = ({
  price,
  title = t('successTitle'),
  image = EIllustrations.IllustrationMSuccess,
  onClose,
  onPressLink,
}: Props) => (
  <ModalContainer onClose={onClose} testID={TEST_ID}>
    <ModalCardContent
      imageSource={image}
      title={title}
      description={`${t('successText')}\u00a0${t('price', {price})}`}
      buttons={[
        {
          key: 'primaryButton',
          type: 'default',
          size: 'xl',
          title: {text: t('successButtonText'), style: 'semibold'},
          onPress: onClose,
          prefixTestID: `${TEST_ID}Button`,
        },
        {key: 'link', type: 'text', size: 'm', title: t('successLinkText'), onPress: onPressLink},
      ]}
    />
  </ModalContainer>
);
