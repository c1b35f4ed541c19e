import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {bareField, focusInput, Icon, PressArea, shouldShowClearBtn} from '@lmco/dsgn-sstm/views';
import {useForwardedRef} from '@lmco/utils-views/views';
import {memo, type Ref} from 'react';
import {TextInput, type TextInputProps, View} from 'react-native';
import {t} from '../texts';

export type SearchInputProps = Omit<TextInputProps, 'style' | 'value' | 'onChangeText'> & {
  readonly ref?: Ref<TextInput>;
  readonly value: string;
  readonly onChangeText: (text: string) => void;
  readonly inputStyle?: 'base' | 'outlined' | 'error';
};

/** A search field with a button that clears it. */
export const SearchInput = memo(
  ({ref, value, onChangeText, inputStyle = 'base', ...props}: SearchInputProps) => {
    const {styles, theme} = useStyles(stylesheet, {inputStyle});
    const input = useForwardedRef<TextInput>(ref);
    const clear = () => {
      onChangeText('');
      focusInput(input.current);
    };
    return (
      <View style={styles.row}>
        <TextInput
          accessibilityLabel={props.placeholder}
          placeholderTextColor={theme.colors.text.textTertiary}
          returnKeyType="search"
          inputMode="search"
          autoCorrect={false}
          {...props}
          ref={input}
          value={value}
          onChangeText={onChangeText}
          style={styles.input}
        />
        {shouldShowClearBtn(value) ? (
          <PressArea aria-label={t('accessibility.clearSearch')} onPress={clear} style={styles.clear}>
            <Icon
              name={IconNames.notificationCrossRound16}
              size={16}
              color={theme.colors.text.textTertiary}
            />
          </PressArea>
        ) : null}
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, colors, paddings, roundings, typography}) => {
  const {surface, background, text} = colors;
  return {
    row: {
      ...components.rowAI,
      height: 48,
      paddingHorizontal: 7,
      borderRadius: roundings.x12,
      variants: {
        inputStyle: {
          base: {
            borderWidth: 1,
            borderColor: background.backgroundPrimary,
            backgroundColor: background.backgroundPrimary,
          },
          outlined: {
            borderWidth: 3,
            borderColor: surface.onLightSurfaceSolidSecondary,
            backgroundColor: surface.surfacePrimary,
          },
          error: {
            borderWidth: 1,
            borderColor: surface.surfaceNegative,
            backgroundColor: surface.surfacePrimary,
          },
        },
      },
    },
    input: {...typography.BodyL, ...bareField, flex: 1, color: text.textPrimary},
    clear: {paddingVertical: paddings.x2, paddingHorizontal: paddings.x3},
  };
});
