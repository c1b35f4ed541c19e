import {useSubChanel} from '@lmco/core-models/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Portal, RoundButton} from '@lmco/dsgn-sstm/views';
import type {DebugPanelService} from '@lmco/utils-views';
import {useDependencies} from '@lmco/utils-views/views';
import {Animated} from 'react-native';
import {t} from '../../tool-texts';
import {BUTTON_SIZE, useDebugButtonDrag} from './use-debug-button-drag';

const FloatingButton = ({onPress}: {readonly onPress: () => void}) => {
  const {styles, theme} = useStyles(stylesheet);
  const {transformStyle, panHandlers, isDragged} = useDebugButtonDrag();
  return (
    <Animated.View style={[styles.place, transformStyle]} {...panHandlers}>
      <RoundButton
        icon="android"
        iconColor={theme.colors.text.onDarkTextPrimary}
        backgroundColor={theme.colors.surface.surfaceAccent}
        diameter={BUTTON_SIZE}
        accessibilityLabel={t('title')}
        onPress={() => isDragged() || onPress()}
      />
    </Animated.View>
  );
};

const Button = ({service}: {readonly service: DebugPanelService}) =>
  useSubChanel(service.floatingButtonVisible) ? (
    <Portal>
      <FloatingButton onPress={service.openDebugPanel} />
    </Portal>
  ) : null;

/** Opens the panel from any screen. */
export const DebugButton = () => {
  const service = useDependencies().get('debugPanelModule')?.Services.DebugPanelService;
  return service ? <Button service={service} /> : null;
};

const stylesheet = createStyleSheet({place: {position: 'absolute', top: 0, left: 0}});
