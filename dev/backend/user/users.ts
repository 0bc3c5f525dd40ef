/** A person who has registered. */
export interface User {
  uid: number;
  mobile: string;
  /** As the app sends it. */
  password: string;
  nickName: string;
}

export function initialUsers(): Record<string, User> {
  const people: User[] = [{ uid: 10001, mobile: "13800000001", password: "", nickName: "青山" }];
  return Object.fromEntries(people.map((person) => [person.mobile, person]));
}
