import { Config } from '@/api/Config';

const longEnough = (text: string, atLeast: number) => text.trim().length >= atLeast;

// Names, addresses and passwords are sent as typed; blanks at their ends only don't count towards the length.

export const isValidName = (name: string) => longEnough(name, 2) && !name.toLowerCase().includes('korvanta');

export const isValidEmail = (email: string) => longEnough(email, 2) && Config.emailValidationRegEx.test(email);

export const isValidPassword = (password: string) => longEnough(password, 8);
