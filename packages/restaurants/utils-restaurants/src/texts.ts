import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        restaurants: {
          rating: {
            oneReview: 'оценка',
            someReviews: 'оценки',
            manyReviews: 'оценок',
            tooManyReviews: '999+',
            fewReviews: 'Мало отзывов',
            shortDoubleGisRating: '2GIS',
          },
          restaurantSchedule: {
            dates: {
              day: {
                nominative: {
                  Monday: 'понедельник',
                  Tuesday: 'вторник',
                  Wednesday: 'среда',
                  Thursday: 'четверг',
                  Friday: 'пятница',
                  Saturday: 'суббота',
                  Sunday: 'воскресенье',
                },
                shortened: {
                  Monday: 'пн',
                  Tuesday: 'вт',
                  Wednesday: 'ср',
                  Thursday: 'чт',
                  Friday: 'пт',
                  Saturday: 'сб',
                  Sunday: 'вс',
                },
              },
            },
          },
        },
      },
    },
  },
  'restaurants',
);
