import { serve } from "./serve";

serve(Number(process.env.PORT ?? 8010)).then(
  ({ origin }) => console.log(`\n  橙舟, as it ships: ${origin}\n`),
  (error: Error) => {
    console.error(error.message);
    process.exitCode = 1;
  },
);
