import {createStyleSheet, IconNames, makeTransparentColor, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Icon, PressArea, RatingBar, Typography} from '@lmco/dsgn-sstm/views';
import {memo, useState} from 'react';
import {View} from 'react-native';
import {MAX_REVIEW_TEXT_CHARACTERS, shortenText} from '../labels';
import type {ShownReview} from '../state';
import {t} from '../texts';

const USERPIC_SIZE = 40;
/** The same as behind photos. */
const BACKGROUND_OPACITY = 0.16;

type PictureProps = {readonly userName: string; readonly color: string};

export const UserPicture = ({userName, color}: PictureProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const [initial] = userName;
  return (
    <View
      style={[styles.picture, {backgroundColor: makeTransparentColor(color, BACKGROUND_OPACITY)}]}
      aria-hidden
    >
      {initial ? (
        <Typography.BodyLBold>{initial}</Typography.BodyLBold>
      ) : (
        <Icon name={IconNames.profilePerson24} size={24} color={theme.colors.text.textSecondary} />
      )}
    </View>
  );
};

/** A long text is collapsed at first. */
export const ReviewContent = ({text}: {readonly text: string}) => {
  const {styles} = useStyles(stylesheet);
  const [isOpen, setOpen] = useState(false);
  const isLong = text.length > MAX_REVIEW_TEXT_CHARACTERS;
  return (
    <View>
      <Typography.BodyM>{isLong && !isOpen ? shortenText(text) : text}</Typography.BodyM>
      {isLong ? (
        <PressArea
          style={styles.more}
          drawnHeight={20}
          aria-expanded={isOpen}
          onPress={() => setOpen(!isOpen)}
        >
          <Typography.BodyMBold style={styles.accent}>
            {t(isOpen ? 'close' : 'readMore')}
          </Typography.BodyMBold>
        </PressArea>
      ) : null}
    </View>
  );
};

type Props = {readonly review: ShownReview; readonly onDelete: (id: number) => void};

export const Review = memo(({review, onDelete}: Props) => {
  const {styles} = useStyles(stylesheet);
  const name = review.firstName.trim();
  return (
    <View style={styles.review}>
      <View style={styles.head}>
        <UserPicture userName={name} color={review.userPicColor} />
        <View style={styles.author}>
          <Typography.BodyMBold numberOfLines={1}>{name || t('noNameUser')}</Typography.BodyMBold>
          <Typography.BodyS style={styles.quiet}>{review.date}</Typography.BodyS>
        </View>
        <View style={styles.stars}>
          <RatingBar value={Math.floor(review.rate)} />
        </View>
        {review.ownComment ? (
          <ButtonRound
            icon={IconNames.lineCross16}
            style="secondary"
            size="s"
            onPress={() => onDelete(review.id)}
            accessibilityLabel={t('accessibility.delete')}
            prefixTestID="DeleteReview"
          />
        ) : null}
      </View>
      {review.commentText ? <ReviewContent text={review.commentText} /> : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  review: {gap: paddings.x4, padding: paddings.x8, backgroundColor: colors.surface.surfacePrimary},
  head: {...components.rowAI, gap: paddings.x6},
  picture: {
    ...components.aic,
    justifyContent: 'center',
    width: USERPIC_SIZE,
    height: USERPIC_SIZE,
    borderRadius: USERPIC_SIZE / 2,
  },
  author: {flex: 1},
  // Each star has a gap after it, even the last one.
  stars: {marginRight: -paddings.x2},
  quiet: {color: colors.text.textTertiary},
  more: {marginTop: paddings.x4, alignSelf: 'flex-start'},
  accent: {color: colors.text.textAccentVekto},
}));
