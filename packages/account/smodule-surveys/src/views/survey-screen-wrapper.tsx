import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ModalContainer} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren, ReactNode} from 'react';
import {ScrollView, View} from 'react-native';
import {Surveys} from '../surveys';

type Props = PropsWithChildren<{
  /** Always visible, while the content above scrolls. */
  readonly footer: ReactNode;
  /** Whether the bottom sheet slides in. Only the first screen does, and the next ones replace it. */
  readonly animateOnMount?: boolean;
  readonly testID: string;
}>;

/** The bottom sheet of all survey screens. It has the same height for each of them. */
export const SurveyScreenWrapper = ({children, footer, animateOnMount = false, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <ModalContainer
      prefixTestID={testID}
      opensInstantly={!animateOnMount}
      onOverlayPress={Surveys.shared.closeFlow}
      modalHeader={{
        type: 'BottomSheetHeader',
        swipeHandle: true,
        hasCloseButton: true,
        onClosePress: Surveys.shared.closeFlow,
      }}
    >
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        {children}
      </ScrollView>
      <View style={styles.footer}>{footer}</View>
    </ModalContainer>
  );
};

const stylesheet = createStyleSheet(({paddings}, {screen}) => ({
  scroll: {flexGrow: 0, flexShrink: 1},
  content: {
    justifyContent: 'center',
    gap: paddings.x12,
    minHeight: Math.min(320, screen.height / 2),
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x12,
  },
  footer: {gap: paddings.x4, paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
}));
