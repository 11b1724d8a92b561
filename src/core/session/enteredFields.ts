/** The fields of open forms that hold what the customer has entered: nothing that loads by itself takes it from him. */
export const enteredFields = new Set<object>();
