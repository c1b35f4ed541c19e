type Positioned = {getBoundingClientRect?: () => {readonly top: number; readonly left: number}};

export type RegisteredField = {
  readonly fieldKey: string;
  readonly performFocus: () => void;
  /** The field's position on the screen. Without it, fields are ordered by registration. */
  readonly getContainer?: () => Positioned | null;
};

export type FormHolder = {
  /** Returns a function that removes the field. */
  readonly register: (field: RegisteredField) => () => void;
  readonly focusNext: (fieldKey: string) => void;
  readonly clean: () => void;
};

export const makeFieldKey = (formId: string, fieldName: string): string => `${formId}/${fieldName}`;

const getFormId = (fieldKey: string): string => fieldKey.slice(0, fieldKey.indexOf('/'));

/** Keeps the mounted fields, so that the keyboard's "next" key moves through a form in visual order. */
export const makeFormHolder = (onEnd: () => void): FormHolder => {
  const fields = new Map<string, RegisteredField>();
  return {
    register: field => {
      fields.set(field.fieldKey, field);
      return () => {
        if (fields.get(field.fieldKey) === field) fields.delete(field.fieldKey);
      };
    },
    focusNext: fieldKey => {
      const form = getFormId(fieldKey);
      const ordered = [...fields.values()]
        .filter(field => getFormId(field.fieldKey) === form)
        .map(field => ({field, place: field.getContainer?.()?.getBoundingClientRect?.()}))
        .sort((a, b) => (a.place && b.place ? a.place.top - b.place.top || a.place.left - b.place.left : 0));
      const index = ordered.findIndex(({field}) => field.fieldKey === fieldKey);
      const following = index < 0 ? undefined : ordered[index + 1];
      if (following) following.field.performFocus();
      else onEnd();
    },
    clean: () => fields.clear(),
  };
};
