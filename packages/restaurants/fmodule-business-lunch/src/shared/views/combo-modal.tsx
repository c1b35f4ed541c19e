import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, ModalContainer, Typography} from '@lmco/dsgn-sstm/views';
import type {ReactNode, Ref} from 'react';
import {ScrollView, View} from 'react-native';

type Props = {
  readonly title: string;
  readonly subtitle?: string | undefined;
  readonly onClose: () => void;
  /**
   * Whether the modal is as high as the screen allows. It then keeps its height when the content changes, and
   * can't be closed by accident.
   */
  readonly isFull?: boolean;
  readonly testID: string;
  /** Stays visible below the scrolled content. */
  readonly footer: ReactNode;
  readonly scrollRef?: Ref<ScrollView> | undefined;
  readonly onContentSizeChange?: (() => void) | undefined;
  readonly children: ReactNode;
};

/** A card over the dimmed screen below, with a fixed footer for the next step. */
export const ComboModal = (props: Props) => {
  const {title, subtitle, onClose, isFull = false, testID, footer, children} = props;
  const {styles} = useStyles(stylesheet, {isFull});
  return (
    <ModalContainer onOverlayPress={isFull ? undefined : onClose} isRoundedTopAndroid prefixTestID={testID}>
      <View style={styles.page}>
        <View style={styles.header}>
          <View style={styles.texts}>
            <Typography.H4Bold accessibilityRole="header" aria-level={1} numberOfLines={1}>
              {title}
            </Typography.H4Bold>
            {subtitle ? (
              <Typography.BodyS style={styles.quiet} numberOfLines={1}>
                {subtitle}
              </Typography.BodyS>
            ) : null}
          </View>
          <ButtonRound
            icon={IconNames.lineCross24}
            style="secondary"
            onPress={onClose}
            prefixTestID="Close"
          />
        </View>
        <ScrollView
          ref={props.scrollRef}
          style={styles.list}
          contentContainerStyle={styles.content}
          onContentSizeChange={props.onContentSizeChange}
        >
          {children}
        </ScrollView>
        <View style={styles.footer}>{footer}</View>
      </View>
    </ModalContainer>
  );
};

const stylesheet = createStyleSheet(({components, paddings, colors}, {screen}) => ({
  page: {flexShrink: 1, variants: {isFull: {true: {height: screen.height}}}},
  header: {
    ...components.rowAI,
    gap: paddings.x8,
    paddingHorizontal: paddings.x8,
    paddingVertical: paddings.x6,
  },
  texts: {flex: 1},
  quiet: {color: colors.text.textTertiary},
  list: {flexGrow: 1, flexShrink: 1, backgroundColor: colors.background.backgroundPrimary},
  content: {gap: paddings.x4, paddingVertical: paddings.x4},
  // The card already leaves room for the phone's lower edge.
  footer: {paddingHorizontal: paddings.x8, paddingVertical: paddings.x6},
}));
