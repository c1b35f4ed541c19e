import type {ModalCardButton, ModalCardContentProps} from '@lmco/dsgn-sstm/views';
import {ModalCardContent} from '@lmco/dsgn-sstm/views';
import {ModalContainer} from '@lmco/effects-bottom-sheet/views';
import {t} from '../texts';

type Props = {
  readonly image: ModalCardContentProps['imageSource'];
  readonly title: string;
  readonly description: string;
  readonly onPressButton?: () => void;
  readonly onPressCancelLink: () => void;
  readonly buttons?: readonly ModalCardButton[];
};

const TEST_ID = 'AdditionalOrderModalError';

/** Explains why something can't be added to the order, and offers alternatives. */
export const AdditionalOrderModalError = ({
  image,
  title,
  description,
  onPressButton,
  onPressCancelLink,
  buttons = [
    {
      key: 'primaryButton',
      type: 'default',
      size: 'xl',
      title: {text: t('errorTextButton'), style: 'semibold'},
      prefixTestID: `${TEST_ID}PrimaryButton`,
      onPress: onPressButton,
    },
    {
      key: 'secondaryButton',
      type: 'text',
      size: 'm',
      title: t('cancel'),
      onPress: onPressCancelLink,
    },
  ],
}: Props) => (
  <ModalContainer onClose={onPressCancelLink} testID={TEST_ID}>
    <ModalCardContent imageSource={image} title={title} description={description} buttons={buttons} />
  </ModalContainer>
);
