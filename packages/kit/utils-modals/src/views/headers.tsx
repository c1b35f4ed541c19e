import {EPaddings, IconNames} from '@lmco/dsgn-sstm';
import {Block, ButtonRound, type HeaderModalProps} from '@lmco/dsgn-sstm/views';
import {StyleSheet} from 'react-native';

/** The close button in the corner of a modal, above its content. */
export const HeaderModal = ({onClosePress}: HeaderModalProps) => (
  <Block style={styles.corner}>
    <ButtonRound style="white" size="m" icon={IconNames.lineCross24} onPress={onClosePress} />
  </Block>
);

const styles = StyleSheet.create({
  corner: {position: 'absolute', top: EPaddings.x4, left: EPaddings.x4, zIndex: 1},
});
