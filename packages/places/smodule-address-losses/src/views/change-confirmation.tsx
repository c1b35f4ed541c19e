import type {ShipLoss} from '@lmco/cart-service';
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Illustration, ModalContainer, TextScroller, Typography} from '@lmco/dsgn-sstm/views';
import {useAboveLoader} from '@lmco/smodule-global-loader/views';
import type {ReactNode} from 'react';
import {View} from 'react-native';
import {LostGoods} from './lost-goods';

type Props = {
  readonly title: string;
  readonly message: string;
  readonly losses?: readonly ShipLoss[];
  readonly confirmText: string;
  readonly cancelText: string;
  /** Whether the change is being made after a confirmation. */
  readonly isLoading?: boolean;
  readonly onConfirm: () => void;
  readonly onCancel: () => void;
  readonly testID?: string;
  /** Content below the list of losses. */
  readonly children?: ReactNode;
};

/** Asks for confirmation of a change that has disadvantages for the order. */
export const ChangeConfirmation = ({
  title,
  message,
  losses = [],
  confirmText,
  cancelText,
  isLoading,
  onConfirm,
  onCancel,
  testID,
  children,
}: Props) => {
  const {styles} = useStyles(stylesheet);
  useAboveLoader();
  return (
    <ModalContainer
      prefixTestID={testID}
      onOverlayPress={onCancel}
      modalHeader={{type: 'BottomSheetHeader', swipeHandle: true}}
    >
      <TextScroller style={styles.scroller} contentContainerStyle={styles.content}>
        <Illustration
          source={EIllustrations.Illustration3DAttention36}
          width={72}
          height={72}
          preserveAspectRatio
        />
        <Typography.H4Bold accessibilityRole="header" style={styles.title}>
          {title}
        </Typography.H4Bold>
        <Typography.BodyM style={styles.message}>{message}</Typography.BodyM>
        {losses.length > 0 && <LostGoods losses={losses} />}
        {children}
      </TextScroller>
      <View style={styles.buttons}>
        <ButtonDefault
          size="xl"
          title={confirmText}
          isLoading={isLoading}
          onPress={onConfirm}
          prefixTestID="ConfirmChangeAddress"
        />
        <ButtonDefault
          size="xl"
          buttonStyle="secondary"
          title={cancelText}
          onPress={onCancel}
          prefixTestID="CancelChangeAddress"
        />
      </View>
    </ModalContainer>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  scroller: {flexGrow: 0, flexShrink: 1},
  content: {...components.aic, paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  title: {marginTop: paddings.x6, textAlign: 'center'},
  message: {
    marginTop: paddings.x2,
    maxWidth: 280,
    textAlign: 'center',
    color: colors.text.textSecondary,
  },
  buttons: {gap: paddings.x4, paddingHorizontal: paddings.x8, paddingVertical: paddings.x6},
}));
