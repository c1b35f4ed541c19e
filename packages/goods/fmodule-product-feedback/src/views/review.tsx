import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo, type ReactNode} from 'react';
import {View} from 'react-native';
import type {ReviewViewData} from '../state';
import {t} from '../texts';
import {Stars} from './stars';

type Props = {
  readonly review: ReviewViewData;
  /** Shown instead of the author's name. */
  readonly title?: string;
  /** Shown after the date. */
  readonly note?: string | undefined;
  readonly children?: ReactNode;
};

const AVATAR_SIZE = 40;

/** One review: author, date, stars and text. */
export const Review = memo(({review, title, note, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  const name = review.username ?? t('labels.customer');
  const [initial] = name;
  return (
    <View>
      <View style={styles.head}>
        <View style={[styles.avatar, {backgroundColor: review.avatarColor}]} aria-hidden>
          <Typography.BodyLBold>{initial}</Typography.BodyLBold>
        </View>
        <View style={styles.author}>
          <Typography.BodyMBold numberOfLines={1}>{title ?? name}</Typography.BodyMBold>
          <Typography.BodyS style={styles.quiet}>
            {note ? `${review.createdDate} · ${note}` : review.createdDate}
          </Typography.BodyS>
        </View>
        <Stars value={review.rating} />
      </View>
      {review.comments.map(comment => (
        <View key={comment.title} style={styles.part}>
          {comment.title ? <Typography.BodyS style={styles.quiet}>{comment.title}</Typography.BodyS> : null}
          <Typography.BodyM>{comment.text}</Typography.BodyM>
        </View>
      ))}
      {children}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  head: {...components.rowAI, gap: paddings.x6},
  avatar: {
    ...components.aic,
    justifyContent: 'center',
    width: AVATAR_SIZE,
    height: AVATAR_SIZE,
    borderRadius: AVATAR_SIZE / 2,
  },
  author: {flex: 1},
  quiet: {color: colors.text.textTertiary},
  part: {marginTop: paddings.x4},
}));
