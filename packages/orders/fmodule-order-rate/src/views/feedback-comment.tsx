import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {bareField, growingField, Typography, useIsFormSaving} from '@lmco/dsgn-sstm/views';
import {TextInput} from 'react-native';

const MAX_COMMENT_LENGTH = 500;

type Props = {
  readonly value: string;
  readonly placeholder: string;
  readonly onChange: (text: string) => void;
  readonly autoFocus?: boolean;
  readonly testID?: string;
};

/** A text field for a comment. */
export const FeedbackComment = ({value, placeholder, onChange, autoFocus = false, testID}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const isFormSaving = useIsFormSaving();
  return (
    <TextInput
      autoFocus={autoFocus}
      multiline
      {...growingField}
      value={value}
      onChangeText={isFormSaving ? undefined : onChange}
      aria-busy={isFormSaving}
      maxLength={MAX_COMMENT_LENGTH}
      placeholder={placeholder}
      placeholderTextColor={theme.colors.text.textTertiary}
      aria-label={placeholder}
      style={styles.field}
      testID={testID}
    />
  );
};

/** The app's reply to a score. */
export const RatingFeedbackComment = ({text}: {readonly text: string | undefined}) => {
  const {styles} = useStyles(stylesheet);
  return <Typography.BodyL style={styles.answer}>{text ?? ' '}</Typography.BodyL>;
};

const stylesheet = createStyleSheet(({colors: {surface, text}, paddings, roundings, typography}) => ({
  field: {
    ...typography.BodyL,
    ...bareField,
    minHeight: 106,
    padding: paddings.x6,
    borderWidth: 2,
    borderRadius: roundings.x8,
    borderColor: surface.surfaceAccent,
    color: text.textPrimary,
    textAlignVertical: 'top',
  },
  answer: {textAlign: 'center', color: text.textSecondary},
}));
