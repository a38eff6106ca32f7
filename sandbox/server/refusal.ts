/** An answer that says no, in the form that the app reads. */
export class Refusal extends Error {
  status: number;
  errorCode: string;
  userMessage: string;

  constructor(status: number, errorCode: string, errorMessage = '', userMessage = '') {
    super(errorMessage);
    this.status = status;
    this.errorCode = errorCode;
    this.userMessage = userMessage;
  }

  toJSON() {
    return {
      errorCode: this.errorCode,
      errorMessage: this.message,
      userMessage: this.userMessage,
    };
  }
}

/** `userMessage` is shown to the rider; without one the app shows `errorMessage`, without both nothing. */
export function refuse(
  status: number,
  errorCode: string,
  userMessage = '',
  errorMessage = '',
): never {
  throw new Refusal(status, errorCode, errorMessage, userMessage);
}

export const notFound = (what: string): never =>
  refuse(404, 'X404', '', `There is no such ${what}`);
