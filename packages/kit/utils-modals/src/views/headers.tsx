import {EPaddings, ESpacings, IconNames} from '@lmco/dsgn-sstm';
import {
  Block,
  ButtonRound,
  type HeaderModalProps,
  ModalCloseBtn,
  OlderTypography,
  Row,
} from '@lmco/dsgn-sstm/views';
import {StyleSheet} from 'react-native';

/** The cross in the corner of a modal, over its content. */
export const HeaderModal = ({onClosePress}: HeaderModalProps) => (
  <Block style={styles.corner}>
    <ButtonRound style="white" size="m" icon={IconNames.lineCross24} onPress={onClosePress} />
  </Block>
);

export interface TitledHeaderModalProps extends HeaderModalProps {
  title: string;
  backgroundColor?: string;
  accessibilityLabel?: string;
  closeButtonAccessibilityLabel?: string;
}

/** The cross and the title of a modal, above its content. */
export const TitledHeaderModal = ({
  title,
  onClosePress,
  backgroundColor,
  accessibilityLabel = title,
  closeButtonAccessibilityLabel,
}: TitledHeaderModalProps) => (
  <Row
    alignItems="center"
    paddingVertical={ESpacings.s16}
    style={{paddingRight: ESpacings.s16, backgroundColor}}
  >
    <ModalCloseBtn onClosePress={onClosePress} accessibilityLabel={closeButtonAccessibilityLabel} />
    <OlderTypography.Title2 flexShrink={1} accessibilityRole="header" aria-label={accessibilityLabel}>
      {title}
    </OlderTypography.Title2>
  </Row>
);

const styles = StyleSheet.create({
  corner: {position: 'absolute', top: EPaddings.x4, left: EPaddings.x4, zIndex: 1},
});
