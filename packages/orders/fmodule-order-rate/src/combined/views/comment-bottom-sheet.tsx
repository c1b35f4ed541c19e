import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomSheet, ButtonDefault, Typography} from '@lmco/dsgn-sstm/views';
import {useBottomSheet} from '@lmco/effects-bottom-sheet/views';
import {memo, useRef, useState} from 'react';
import {View} from 'react-native';
import {FeedbackComment} from '../../views/feedback-comment';
import {getCommentSheetId} from '../comment-sheet-id';
import {t} from '../texts';

type CommentProps = {readonly title: string; readonly comment: string};
type FieldProps = CommentProps & {readonly onTextChange: (text: string) => void; readonly onSave: () => void};

/** Mounted only while the bottom sheet is open. */
const CommentField = ({title, comment, onTextChange, onSave}: FieldProps) => {
  const {styles} = useStyles(stylesheet);
  const [text, setText] = useState(comment);
  const change = (typed: string) => {
    setText(typed);
    onTextChange(typed);
  };
  return (
    <View style={styles.content}>
      <Typography.H4Bold accessibilityRole="header">{title}</Typography.H4Bold>
      <FeedbackComment
        autoFocus
        value={text}
        onChange={change}
        placeholder={t('commentPlaceholder')}
        testID="RateCommentInput"
      />
      <ButtonDefault
        size="xl"
        title={{text: t('saveComment'), style: 'semibold'}}
        onPress={onSave}
        prefixTestID="RateCommentSave"
      />
    </View>
  );
};

type Props = CommentProps & {
  readonly instanceId: string;
  readonly onTextChange: (comment: string) => void;
  readonly onSave: (comment: string) => void;
};

/** The bottom sheet for a comment. The module opens and closes it. */
export const CommentBottomSheet = memo(({instanceId, title, comment, onTextChange, onSave}: Props) => {
  const sheet = useBottomSheet(getCommentSheetId(instanceId));
  const typed = useRef<string>(undefined);
  const save = () => {
    const text = typed.current ?? comment;
    typed.current = undefined;
    onSave(text);
  };
  // A customer who presses outside the sheet wants to hide the keyboard, not to lose the comment.
  const saveOnDismiss = () => {
    if (typed.current !== undefined) save();
  };
  return (
    <BottomSheet ref={sheet} onCloseCallback={saveOnDismiss} testID="RateComment">
      <CommentField
        title={title}
        comment={comment}
        onTextChange={text => {
          typed.current = text;
          onTextChange(text);
        }}
        onSave={save}
      />
    </BottomSheet>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  content: {gap: paddings.x8, padding: paddings.x8, paddingTop: paddings.x2},
}));
