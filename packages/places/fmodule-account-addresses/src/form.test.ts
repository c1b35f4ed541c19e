import {expect, it} from 'vitest';
import {checkIsEmpty, cleanDetail, createAddressDetailsForm, isSavingDisabled, readDetails} from './form';

const details = {apartment: '12', entrance: null, doorPhone: null, floor: '4', comments: null};

it.each([
  ['apartment', '12Б-Ё 7', '12Б7'],
  ['apartment', '1234567', '123456'],
  ['entrance', '2 А!', '2 А'],
  ['doorPhone', '12#*к 4', '12#*к 4'],
  ['floor', '4-й', '4'],
] as const)('%s: "%s" becomes "%s"', (name, typed, kept) => expect(cleanDetail(name, typed)).toBe(kept));

it('can be saved if something has changed', () => {
  const form = createAddressDetailsForm(details);
  expect(isSavingDisabled({id: '1'}, form, false)).toBe(true);
  expect(isSavingDisabled({id: '1'}, form, true)).toBe(false);
  expect(isSavingDisabled({}, form, false)).toBe(false);
  form.changeValue(['entrance'], '');
  expect(isSavingDisabled({id: '1'}, form, false)).toBe(false);
  expect(readDetails(form)).toEqual(details);
  for (const field of ['apartment', 'floor']) form.changeValue([field], '  ');
  expect(checkIsEmpty(form)).toBe(true);
});
