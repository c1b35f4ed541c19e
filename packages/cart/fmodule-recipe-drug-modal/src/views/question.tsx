import {EIllustrations, makeCloseButtonHeader} from '@lmco/dsgn-sstm';
import {ModalCardContent, ModalContainer} from '@lmco/dsgn-sstm/views';
import {useAboveLoader} from '@lmco/smodule-global-loader/views';
import {combineTestID} from '@lmco/utils-views';

type Props = {
  readonly title: string;
  readonly description: string;
  readonly acceptText: string;
  readonly cancelText: string;
  /** TestID of the button that agrees. */
  readonly acceptKey: string;
  readonly cancelKey: string;
  readonly onAccept: () => void;
  readonly onCancel: () => void;
  readonly testID: string;
};

/** A question with a button to continue and one to go back. */
export const Question = (props: Props) => {
  const {title, description, onAccept, onCancel, testID} = props;
  useAboveLoader();
  return (
    <ModalContainer
      onOverlayPress={onCancel}
      modalHeader={makeCloseButtonHeader(onCancel)}
      prefixTestID={testID}
    >
      <ModalCardContent
        imageSource={EIllustrations.IllustrationMCashbox}
        title={title}
        description={description}
        buttons={[
          {
            key: props.acceptKey,
            type: 'default',
            size: 'xl',
            title: {text: props.acceptText, style: 'semibold'},
            onPress: onAccept,
            prefixTestID: combineTestID(testID, props.acceptKey),
          },
          {
            key: props.cancelKey,
            type: 'default',
            size: 'xl',
            buttonStyle: 'secondary',
            title: {text: props.cancelText, style: 'semibold'},
            onPress: onCancel,
            prefixTestID: combineTestID(testID, props.cancelKey),
          },
        ]}
      />
    </ModalContainer>
  );
};
