import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { PagedList } from "@/ui_kit/lists/PagedList";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { CollectionCard } from "./CollectionCard";
import { MyCollectionsPageState } from "./MyCollectionsPageState";

/** The articles that the user has saved. */
export const MyCollectionsPage = observer(function MyCollectionsPage(_: PageProps<"MyCollectionsPage">) {
  const state = usePageState(() => new MyCollectionsPageState());
  const backgroundColor = state.hasHadCards ? AppColors.pageBackground : AppColors.white;
  return (
    <View style={{ flex: 1, backgroundColor }}>
      <AppBar title="我的收藏" backgroundColor={backgroundColor} />
      <PagedList
        loader={state.articles}
        renderRow={(article) => <CollectionCard article={article} onOpen={() => state.openArticle(article)} />}
        rowHeight={138}
        contentContainerStyle={{ paddingTop: 10 }}
      />
    </View>
  );
});
