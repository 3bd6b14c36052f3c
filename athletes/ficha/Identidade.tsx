import { useFocusEffect } from 'expo-router';
import { useRef, useState } from 'react';
import { photoUrl } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { translate } from '@/shell/traducao';
import { Avatar, Badge, Cartao, Fila, Pilha, Text } from '@/ui';
import type { DadosDaFicha } from './lerFicha';
import { escalaoEIdade } from './regras';

export function Identidade({ ficha: { atletaId, atleta, nivel, soLeitura } }: { ficha: DadosDaFicha }) {
  const { t, lang } = useI18n();
  const nome = atleta?.nome ?? t('atleta.athleteFallback');
  const ligado = atleta?.user_id != null;
  const escalao = atleta && escalaoEIdade(atleta);
  return (
    <Cartao>
      <Fila gap={14}>
        <Foto nome={nome} uri={ligado ? photoUrl(atletaId) : null} />
        <Pilha style={{ flex: 1 }}>
          <Text role="heading" letra="destaque">
            {nome}
          </Text>
          <Fila quebra gap={6}>
            {!!escalao && <Badge label={escalao} />}
            <Badge icon="trophy" label={translate(lang, `atleta.nivel_${nivel}`)} />
            {soLeitura && <Badge tone="muted" icon="lock" label={t('atleta.soLeitura')} />}
            {ligado ? (
              <Badge cor="bom" icon="link" label={t('atleta.linked')} />
            ) : (
              <Badge tone="muted" icon="link-off" label={t('atleta.noAccount')} />
            )}
          </Fila>
        </Pilha>
      </Fila>
    </Cartao>
  );
}

/** A photo that didn't come is asked for again each time the screen gains focus. */
function Foto({ nome, uri }: { nome: string; uri: string | null }) {
  const falhou = useRef(false);
  const [tentativa, setTentativa] = useState(0);
  useFocusEffect(() => {
    if (falhou.current) setTentativa((n) => n + 1);
    falhou.current = false;
  });
  const aoSaber = (existe: boolean) => {
    falhou.current = !existe;
  };
  return <Avatar key={tentativa} nome={nome} uri={uri} size={60} aoSaber={aoSaber} />;
}
